#pragma once

#include "core/GameConfigManager.h"
#include "core/VymPrefs.h"
#include "engine/PerLaunch.h"
#include "remote/LiveOpsManager.h"
#include "remote/ServerTimeManager.h"
#include "remote/StoryConfigManager.h"

namespace vym {

// The persistent controller.
class GameManager {
 public:
  static inline engine::PerLaunch<VymPrefs> progressionData, localProgressionData;
  static inline engine::PerLaunch<GameConfigManager> gameConfigManager;
  static inline engine::PerLaunch<StoryConfigManager> storyConfigManager;
  static inline engine::PerLaunch<engine::Ref<ServerTimeManager>> serverTimeManager;
  static inline engine::PerLaunch<engine::Ref<LiveOpsManager>> liveOpsManager;
  static void Save(bool remote) {}
};

}  // namespace vym
