#pragma once

#include <string>

#include "state/Place.h"

namespace vym {

// What is shown and tapped in the list of a story's chapters, and on the pages that lead to it.
class ChapterListEvents {
 public:
  static void ChapterListShownEvents(const std::string& source, const Place& chapter);
  static void ChapterListTapEvents(const std::string& source, const std::string& button_name,
                                   const Place& chapter);
  static void FavouriteButtonEvents(const std::string& source, const std::string& action,
                                    const std::string& button_name);
  // The heart of a single chapter.
  static void FavouriteChapterEvents(const Place& chapter, bool isFavourite);
  // A description was made longer, "unhide", or shorter, "hide".
  static void ExpandTextEvents(const std::string& source, const std::string& action);
  // A chapter begins; the second one counts it, too, when it doesn't follow the end of another.
  static void StartScreenEvents();
  static void GameplayEvents();
};

}  // namespace vym
