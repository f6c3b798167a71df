#pragma once

#include <string>

namespace vym {

// What chapters are called and about. Where the player has chosen one of several tracks, a chapter may have
// texts of its own for it. Chapters are counted across parts.
class ChapterDetailConstants {
 public:
  // The chapter in which the track was chosen that this one belongs to; -1 on the main road.
  static int GetParallalBaseLevel(int storynumber, int chapternumber);
  static std::string GetChapterName(int storynumber, int chapternumber);
  static std::string GetChapterDescription(int storynumber, int chapternumber);
  // For the next chapter when it is not out yet: "Coming on Thursday".
  static std::string GetReleaseText(int storynumber);

 private:
  static std::string TextOf(int storynumber, int chapternumber, const char* ending);
};

}  // namespace vym
