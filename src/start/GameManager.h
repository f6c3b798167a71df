#pragma once

#include "accounts/SaveGame.h"
#include "accounts/SocialManager.h"
#include "engine/app/PerLaunch.h"
#include "engine/text/DateTime.h"
#include "engine/tree/Component.h"
#include "engine/tree/Scenes.h"
#include "remote/values/LiveOpsManager.h"
#include "remote/values/ServerTimeManager.h"
#include "rewards/RewardSystem.h"
#include "story/commands/IngameInterstitialChecker.h"

namespace vym {

struct PopupUpsellData;

// The persistent controller: it begins the session, holds what lives as long as the app, and watches the
// network.
class GameManager : public engine::Component {
 public:
  static void Describe(engine::Description<GameManager, engine::Component>& it);
  static GameManager* Instance() { return *instance; }

  static engine::PerLaunch<engine::Ref<ServerTimeManager>> serverTimeManager;
  static engine::PerLaunch<engine::Ref<LiveOpsManager>> liveOpsManager;
  static engine::PerLaunch<IngameInterstitialChecker> ingameInterstitialChecker;
  static engine::PerLaunch<bool> GameInitialized;
  // The platform's saved game was taken over, or there is none to take.
  static engine::PerLaunch<bool> NativeCloudLoadSettled;
  static engine::PerLaunch<engine::Event<bool>> OnLoginProcessComplete;

  // Since when there is no network; the largest date while there is.
  engine::DateTime NoInternetSince = engine::DateTime::Max();
  std::unique_ptr<RewardSystem> rewardSystem;  // none in the first seconds of a session
  std::vector<std::string> scenesLoadedOrder;

  static void LoadScene(const std::string& sceneName,
                        engine::Scenes::Mode mode = engine::Scenes::Mode::Single);

  // Stories that are no longer offered cannot be continued.
  static void VerifyContinueCategory();

  static const PopupUpsellData& popupUpsellData();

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
  static void AwardInitialCurrency();
  void StartRewardSystem();
  void StartLiveOps();
  void CheckInternet();
  void onActiveSceneChanged(std::string current, std::string next);
  void OnGPGSLoginResult(SocialManager::Type platform, SocialManager::SocialState state,
                         SocialManager::SocialProcessResult result);
  void OnInitNativeCloud(CloudSaveConfig::Type type, RemoteProcess::State state);
  void OnLoadUserNativeData(LoadedSave loaded);

  static engine::PerLaunch<engine::Ref<GameManager>> instance;
};

}  // namespace vym
