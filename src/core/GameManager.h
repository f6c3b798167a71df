#pragma once

#include "accounts/SaveGame.h"
#include "accounts/SocialManager.h"
#include "core/GameConfigManager.h"
#include "core/LocalProgressionData.h"
#include "core/ProgressionData.h"
#include "engine/Component.h"
#include "engine/DateTime.h"
#include "engine/PerLaunch.h"
#include "remote/LiveOpsManager.h"
#include "remote/ServerTimeManager.h"
#include "remote/StoryConfigManager.h"
#include "rewards/RewardSystem.h"
#include "story/IngameInterstitialChecker.h"

namespace vym {

// The persistent controller: it begins the session, holds what lives as long as the app, and watches the
// network.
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
  static inline engine::PerLaunch<IngameInterstitialChecker> ingameInterstitialChecker;
  static inline engine::PerLaunch<bool> GameInitialized{false};
  // The platform's saved game was taken over, or there is none to take.
  static inline engine::PerLaunch<bool> NativeCloudLoadSettled{false};
  static inline engine::PerLaunch<engine::Event<bool>> OnLoginProcessComplete;

  // Since when there is no network; the largest date while there is.
  engine::DateTime NoInternetSince = engine::DateTime::Max();
  std::unique_ptr<RewardSystem> rewardSystem;  // none in the first seconds of a session
  std::vector<std::string> scenesLoadedOrder;

  // Keeps what belongs to the device, and with "remote" the player's progress too.
  static void Save(bool remote);
  // Stories that are no longer offered cannot be continued.
  static void VerifyContinueCategory();

  static void SetUserId(const std::string& userID);
  static std::vector<SocialManager::Type> GetFirebasePlatforms();
  static SocialManager::Type GetFirebaseLoggedInPlatform();
  static std::string GetCurrentLanguage();

  // Signs in to the device's game services. Their saved game restores the progress of a new installation.
  void InitNativeLogin();

 protected:
  void Created() override;
  void Started() override;
  void EachFrame() override;
  void FocusChanged(bool focused) override;
  void PauseChanged(bool paused) override;

 private:
  void InitGame();
  void AwardInitialCurrency();
  void StartRewardSystem();
  void StartLiveOps();
  void CheckInternet();
  void onActiveSceneChanged(std::string current, std::string next);
  void OnGPGSLoginResult(SocialManager::Type platform, SocialManager::SocialState state,
                         SocialManager::SocialProcessResult result);
  void OnInitNativeCloud(CloudSaveConfig::Type type, RemoteProcess::State state);
  void OnLoadUserNativeData(LoadedSave loaded);
};

}  // namespace vym
