#pragma once

#include "core/GameConfigManager.h"
#include "core/LocalProgressionData.h"
#include "core/ProgressionData.h"
#include "engine/Component.h"
#include "engine/PerLaunch.h"
#include "remote/LiveOpsManager.h"
#include "remote/ServerTimeManager.h"
#include "remote/StoryConfigManager.h"

namespace vym {

// The persistent controller.
class GameManager : public engine::Component {
 public:
  static void Describe(engine::Description<GameManager, engine::Component>& it);
  static inline engine::PerLaunch<engine::Ref<GameManager>> instance;

  static inline engine::PerLaunch<ProgressionData> progressionData;
  static inline engine::PerLaunch<LocalProgressionData> localProgressionData;
  static inline engine::PerLaunch<GameConfigManager> gameConfigManager;
  static inline engine::PerLaunch<StoryConfigManager> storyConfigManager;
  static inline engine::PerLaunch<engine::Ref<ServerTimeManager>> serverTimeManager;
  static inline engine::PerLaunch<engine::Ref<LiveOpsManager>> liveOpsManager;

  // Keeps what belongs to the device, and with "remote" the player's progress too.
  static void Save(bool remote);
  // Stories that are no longer offered cannot be continued.
  static void VerifyContinueCategory();

 protected:
  void Created() override;
};

}  // namespace vym
