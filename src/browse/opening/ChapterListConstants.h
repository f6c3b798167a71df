#pragma once

#include "engine/app/PerLaunch.h"

namespace vym {

// The story whose chapters are listed: its parts, how long they are, and where the player is in each.
class ChapterListConstants {
 public:
  static inline engine::PerLaunch<int> currentStoryNumber{1}, currentStoryNumberofParts{1},
      currentPlayingStoryPart{1};
  static inline engine::PerLaunch<int> part1numberofChapters{0}, part2numberofChapters{0};
  static inline engine::PerLaunch<int> part1CurrentPlayingChapter{1}, part2CurrentPlayingChapter{1};
};

}  // namespace vym
