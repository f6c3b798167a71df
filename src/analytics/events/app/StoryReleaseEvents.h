#pragma once

#include "state/GameConfig.h"

namespace vym {

// What comes out while the game is with its players: chapters week by week, and other rows of the home
// screen.
class StoryReleaseEvents {
 public:
  static void TriggerConfigUpdateEvents(const GameConfig& before, const GameConfig& now);
  static void TriggerStoryRelaseEvent(int storyID, bool status, int newChapters);
};

}  // namespace vym
