/*
 * Defines the shared stores and writes them out: Save stores the player's progress first, if
 * "remote" asks for it, and the device's own data in either case.
 */
#include "state/GameData.h"

#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConfigManager.h"
#include "state/LocalProgressionData.h"
#include "state/ProgressionData.h"

namespace vym {

engine::PerLaunch<ProgressionData> GameData::progressionData;
engine::PerLaunch<LocalProgressionData> GameData::localProgressionData;
engine::PerLaunch<GameConfigManager> GameData::gameConfigManager;
engine::PerLaunch<StoryConfigManager> GameData::storyConfigManager;

void GameData::Save(bool remote) {
  if (remote) progressionData->Save();
  localProgressionData->SaveLocal();
}

}  // namespace vym
