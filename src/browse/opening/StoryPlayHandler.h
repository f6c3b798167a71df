#pragma once

#include <string>

namespace vym {

struct Place;

// From a tap on a story at home to the launch of its chapter. A story that was never started introduces
// itself and brings moves along; one that was shows its page first, where the player chooses the chapter.
class StoryPlayHandler {
 public:
  // Where its reader is. source: where the tap came from; events tell it, and some places skip the story's
  // page.
  static void OnPlayStory(int storyID, const std::string& source);
  static void OnPlayStory(const Place& chapter, const std::string& source);
  static bool IsContinuePlayingStory(int ID);
};

}  // namespace vym
