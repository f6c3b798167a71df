#pragma once

#include "core/GameConfig.h"

namespace vym {

// What the server can tune, with defaults of the game's own.
class DynamicConstants {
 public:
  // The stories of a home category; none when it has no row.
  static StoryOrder GetGenreData(GameConfig::Categories category);
  // Moves that a chapter of the story costs.
  static int MovesToUnlockChapter(int story);
};

}  // namespace vym
