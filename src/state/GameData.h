#pragma once

#include "engine/app/PerLaunch.h"

namespace vym {

class GameConfigManager;
class LocalProgressionData;
class ProgressionData;
class StoryConfigManager;

// What the game reads and writes from everywhere; there is one of each. Whoever looks into one includes its
// class.
class GameData {
 public:
  static engine::PerLaunch<ProgressionData> progressionData;            // follows the player's account
  static engine::PerLaunch<LocalProgressionData> localProgressionData;  // stays on this device
  static engine::PerLaunch<GameConfigManager> gameConfigManager;        // the rows of home, and their stories
  static engine::PerLaunch<StoryConfigManager> storyConfigManager;      // the catalogue

  // Keeps what belongs to the device, and with "remote" the player's progress too.
  static void Save(bool remote);
};

}  // namespace vym
