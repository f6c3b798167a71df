#include "start/VymFirebaseInitialize.h"

#include "accounts/AccountProgress.h"
#include "accounts/FireStoreCloudSave.h"
#include "accounts/SocialManager.h"
#include "analytics/VymFireBaseHelper.h"
#include "devtools/Extras.h"
#include "engine/app/Log.h"
#include "engine/files/Preferences.h"
#include "engine/template/Describe.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "services/Backend.h"
#include "services/CrashReports.h"
#include "services/Identifier.h"
#include "services/Reply.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/LocalProgressionData.h"
#include "state/ProgressionData.h"
#include "ui/SoundManager.h"

using namespace engine;
using services::Backend;
using services::Reply;

namespace vym {

static constexpr double longestWait = 10;  // seconds for any answer

void VymFirebaseInitialize::Describe(Description<VymFirebaseInitialize, Component>&) {}
REGISTER(VymFirebaseInitialize);

Task VymFirebaseInitialize::PreGameInit() {
  co_await CheckFirebaseDependencies();
  GameData::localProgressionData->Init();
  co_await FindPlayer();
  co_await NextFrame();
  if (firebaseAvailable) GameManager::Instance()->Start(FetchFirebaseInstanceToken());
  co_await LoadProgress();
  GameConstants::SetLanguage(GameManager::GetCurrentLanguage());
  if (firebaseAvailable) ReleaseAnalytics();
  co_await InitConfigs();
  OnPreGameInitComplete->Raise();
}

Task VymFirebaseInitialize::CheckFirebaseDependencies() {
  Reply<std::string> status;
  Backend::CheckDependencies(status);
  co_await status.Within(longestWait);
  firebaseAvailable = status && *status == "available";
  if (firebaseAvailable) {
    services::CrashReports::Begin();
  } else {
    Log::Error("the backend cannot be used: {}", status ? *status : "no answer");
  }
}

Task VymFirebaseInitialize::FindPlayer() {
  std::string userID;
  if (firebaseAvailable) {
    for (auto platform : GameManager::GetFirebasePlatforms()) SocialManager::Instance().Init(platform);
    auto platform = GameManager::GetFirebaseLoggedInPlatform();
    UserInfo* user = SocialManager::Instance().GetUserInfo(platform);
    // Who signed in but has not said which progress is theirs is asked at home.
    IsLoggedIn = user && AccountProgress::IsPlayed(user->id);
    if (IsLoggedIn) userID = user->id;
  }
  if (userID.empty()) userID = Preferences::GetString(GameConstants::LastUserID.Key());
  // The preferences may be lost, but not whom the progress belongs to.
  if (userID.empty()) userID = GameConstants::LastUserID;
  if (userID.empty() && firebaseAvailable) {
    Reply<std::string> installation;
    Backend::InstallationId(installation);
    co_await installation.Within(longestWait);
    if (installation && *installation != "FakeId") userID = *installation;
  }
  GameManager::SetUserId(userID.empty() ? services::NewIdentifier() : userID);
}

Task VymFirebaseInitialize::LoadProgress() {
  ProgressionData& progress = *GameData::progressionData;
  using Type = CloudSaveConfig::Type;
  std::string id = GameConstants::FirebaseUserID;
  // While accounts cannot be checked, who was signed in plays on with what this device knows of them.
  bool wasAccount = FireStoreCloudSave::LastKnown(id) && AccountProgress::IsPlayed(id);
  bool isAccount = IsLoggedIn || (!firebaseAvailable && wasAccount);
  progress.Init({.ID = id, .type = isAccount ? Type::FIRESTORE : Type::LOCAL});
  double end = Clock::Real() + longestWait;
  co_await Until([&progress, end] { return progress.IsLoaded() || Clock::Real() >= end; });
  progress.StopWaiting();
}

// Nobody waits for it, and the first scene is gone by then.
Task VymFirebaseInitialize::FetchFirebaseInstanceToken() {
  co_await Seconds(15);
  if (!GameConstants::NetAvailable()) co_return;
  Reply<std::string> token;
  Backend::InstallationToken(token);
  co_await token.Within(longestWait);
  if (token) Extras::installationToken = *token;
}

// Calls that come while the others are told go straight through.
void VymFirebaseInitialize::ReleaseAnalytics() {
  IsFirebaseInited = true;
  for (const Action& call : OnFirebaseInitedAction->Take()) call();
}

Task VymFirebaseInitialize::InitConfigs() {
  VymFireBaseHelper::LogFireBaseEvent("mark_test_user", {"is_tester", "no"}, false);
  GameData::gameConfigManager->Init();
  co_await Start(StoryConfigManager::Init());
  co_await NextFrame();
  if (auto* remote = VymRemoteConfigHelper::Instance()) remote->SetupRemoteConfig();
  if (SoundManager* sounds = SoundManager::Instance()) sounds->Initialize();
}

}  // namespace vym
