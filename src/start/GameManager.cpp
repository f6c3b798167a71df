#include "start/GameManager.h"

#include "accounts/AccountProgress.h"
#include "accounts/PlatformProgress.h"
#include "accounts/SaveGameManager.h"
#include "analytics/VymFireBaseHelper.h"
#include "devtools/DeveloperTools.h"
#include "economy/offers/PopupUpsellData.h"
#include "economy/offers/Promotions.h"
#include "economy/offers/SpecialOffer.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/files/Preferences.h"
#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Survivors.h"
#include "engine/web/Web.h"
#include "minigames/objects/ObjectGame.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/OfferOrder.h"
#include "services/Analytics.h"
#include "services/CrashReports.h"
#include "services/Device.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/LocalProgressionData.h"
#include "state/ProgressionData.h"
#include "state/StoreConstants.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LanguageMap.h"

using namespace engine;

namespace vym {

PerLaunch<Ref<GameManager>> GameManager::instance;
PerLaunch<Ref<ServerTimeManager>> GameManager::serverTimeManager;
PerLaunch<Ref<LiveOpsManager>> GameManager::liveOpsManager;
PerLaunch<IngameInterstitialChecker> GameManager::ingameInterstitialChecker;
PerLaunch<bool> GameManager::GameInitialized{false};
PerLaunch<bool> GameManager::NativeCloudLoadSettled{false};
PerLaunch<Event<bool>> GameManager::OnLoginProcessComplete;

void GameManager::Describe(Description<GameManager, Component>&) {}
REGISTER(GameManager);

void GameManager::Created() {
  if (!Survivors::KeepFirst(this, instance)) return;
  Scenes::OnActiveChanged->Add({this, &GameManager::onActiveSceneChanged});
  VymFirebaseInitialize::OnPreGameInitComplete->Add({this, &GameManager::InitGame});
}

void GameManager::Started() {
  serverTimeManager = node->Add<ServerTimeManager>();
  (*serverTimeManager)->Init();
}

void GameManager::EachFrame() {
  if (Web::IsOffline() == GameConstants::NetAvailable()) {
    Web::SetOffline(!Web::IsOffline());
    // A phone that wakes up finds its network some seconds later.
    if (*serverTimeManager && !Web::IsOffline()) (*serverTimeManager)->UpdateNowTime();
  }
  if (*serverTimeManager) (*serverTimeManager)->DoUpdate();
}

void GameManager::FocusChanged(bool focused) {
  if (focused && GameInitialized) Start(AccountProgress::LookAgain());
  if (*serverTimeManager) (*serverTimeManager)->OnApplicationFocus(focused);
}

void GameManager::PauseChanged(bool paused) {
  if (paused && GameInitialized) GameData::Save(true);  // nobody may come back to this run
  if (*serverTimeManager) (*serverTimeManager)->OnApplicationPause(paused);
}

// The session begins, in this order.
void GameManager::InitGame() {
  VymFirebaseInitialize::OnPreGameInitComplete->Remove({this, &GameManager::InitGame});
  GameInitialized = true;
  PlatformProgress::Expect();
  TraySlotRotation::ResetIndicesOnLaunch();
  Start(FetchAlsoPlay::LoadData());
  Start(VymYoYocaching::LoadData());
  Start(SpecialOffer::LoadData());
  DeveloperTools::Begin();
  After(5, {this, &GameManager::StartRewardSystem});
  After(20, Action::Free(&ObjectGame::FetchLevels));
  AwardInitialCurrency();
  StartLiveOps();
  Every(3, 1, {this, &GameManager::CheckInternet});
  VerifyContinueCategory();
}

void GameManager::AwardInitialCurrency() {
  static const Synced<int> wasGiven{"isFirstTimeCoins"};
  if (!wasGiven.Exists()) {
    wasGiven = 1;
    int coins = DynamicConstants::gameStartCoinsAwarded, moves = DynamicConstants::gameStartMovesAwarded;
    int diamonds = DynamicConstants::gameStartDiamondsAwarded;
    StoreConstants::Earn({coins, Reward::Type::COIN});
    StoreConstants::Earn({moves, Reward::Type::MOVE});
    StoreConstants::Earn({diamonds, Reward::Type::DIAMOND});
    GameConstants::TotalCoinsEarned = 0;  // it counts what comes from now on
    VymFireBaseHelper::LogFireBaseEvent(
        "ftue_gamestart_currency_rewards",
        {{"count_diamonds", diamonds}, {"count_coins", coins}, {"count_moves", moves}});
  }
}

void GameManager::StartRewardSystem() {
  rewardSystem = std::make_unique<RewardSystem>();
  ChapterComepleteModule::TakeOver();
  for (const RewardCollectionData& collection : DynamicConstants::rewardCollection().RewardCollectionSets) {
    if (collection.RewardCollectionType != RewardSystem::RewardModuleType::CHAPTER_COMPLETE) continue;
    auto module = std::make_shared<ChapterComepleteModule>();
    module->Init(this, collection);
    rewardSystem->AddModule(collection.key, module);
  }
}

void GameManager::StartLiveOps() {
  liveOpsManager = node->Add<LiveOpsManager>();
  (*liveOpsManager)->Init();
}

void GameManager::CheckInternet() {
  if (GameConstants::NetAvailable()) {
    NoInternetSince = DateTime::Max();
  } else if (NoInternetSince == DateTime::Max()) {
    NoInternetSince = DateTime::Now();
  }
}

// The store lies above the screen that it was opened from, and leaves its popups alone.
void GameManager::onActiveSceneChanged(std::string current, std::string next) {
  if ((next.empty() ? current : next) != "Store") PopupManager::Instance().CloseAllPopups();
  if (next == "ChapterStartScreen") Start(UpSellCaching::LoadData());
  scenesLoadedOrder.push_back(next);
  services::CrashReports::SetKey("Scene", next);
  bool isStory = next.find("Story") != next.npos;
  std::string story = std::to_string(GameConstants::currentStoryNumber);
  services::CrashReports::SetKey(isStory ? "Story" : next,
                                 isStory || next.starts_with("DownloadWAMScreen") ? story : "");
}

void GameManager::LoadScene(const std::string& sceneName, Scenes::Mode mode) {
  mode == Scenes::Mode::Single ? Scenes::Load(sceneName) : Scenes::LoadAdditive(sceneName);
}

const PopupUpsellData& GameManager::popupUpsellData() {
  return Resources::Shipped<PopupUpsellSO>("ScriptableObjects/PopupUpsellData").data;
}

void GameManager::VerifyContinueCategory() {
  std::vector<int> available = GameData::gameConfigManager->GetAvailableStories();
  StoryIds playing = GameConstants::ContinuePlayingList;
  std::erase_if(playing, [&](int story) { return !Contains(available, story); });
  GameConstants::ContinuePlayingList = playing;
}

void GameManager::SetUserId(const std::string& userID) {
  SaveManager::SetPlayer(userID);
  GameConstants::FirebaseUserID = userID;
  if (VymFirebaseInitialize::firebaseAvailable) {
    services::Analytics::SetUserId(userID);
    services::CrashReports::SetUserId(userID);
  }
  Log::Info("My user ID {}", userID);
  Preferences::SetString(GameConstants::LastUserID.Key(), userID);
  Preferences::Flush();
  GameConstants::LastUserID = userID;
  GameData::localProgressionData->SaveLocal();
}

std::vector<SocialManager::Type> GameManager::GetFirebasePlatforms() {
  return {SocialManager::Type::F_GOOGLE, SocialManager::Type::F_FACEBOOK};
}

SocialManager::Type GameManager::GetFirebaseLoggedInPlatform() {
  for (auto platform : GetFirebasePlatforms()) {
    if (SocialManager::Instance().IsLoggedIn(platform)) return platform;
  }
  return SocialManager::Type::NONE;
}

static std::string DeviceLanguage() {
  static const std::map<std::string, std::string> ownNames{
      {"fi", "Finnish"},   {"nb", "Norwegian"}, {"nn", "Norwegian"}, {"no", "Norwegian"}, {"tl", "Filipino"},
      {"fil", "Filipino"}, {"ms", "Malay"},     {"kk", "Kazak"},     {"zu", "Isizulu"}};
  std::string locale = Letters::Lower(services::Device::Locale());
  auto own = ownNames.find(locale.substr(0, locale.find_first_of("_-")));
  return own == ownNames.end() ? services::Device::Language() : own->second;
}

// Who speaks a language that the game lacks reads English.
std::string GameManager::GetCurrentLanguage() {
  const auto& stored = GameConstants::currentLanguage;
  const LanguageMap& ours = LanguageMap::Shipped();
  return ours.GetLanguage(ours.GetCode(stored.Exists() ? *stored : DeviceLanguage(), true));
}

void GameManager::InitNativeLogin() {
  SocialManager& accounts = SocialManager::Instance();
  accounts.OnSocialStateChange.Add({this, &GameManager::OnGPGSLoginResult});
  accounts.Init(SocialManager::Type::GPGS);
  accounts.Login(SocialManager::Type::GPGS);
}

void GameManager::OnGPGSLoginResult(SocialManager::Type platform, SocialManager::SocialState state,
                                    SocialManager::SocialProcessResult) {
  if (platform != SocialManager::Type::GPGS) return;
  SocialManager::Instance().OnSocialStateChange.Remove({this, &GameManager::OnGPGSLoginResult});
  if (state != SocialManager::SocialState::VERIFIED) {
    NativeCloudLoadSettled = true;
    return;
  }
  SaveGameManager::OnSaveGameInitEvent->Add({this, &GameManager::OnInitNativeCloud});
  SaveGameManager::Instance().Init({.ID = "TalevoraSaveGame", .type = CloudSaveConfig::Type::GPGS});
}

void GameManager::OnInitNativeCloud(CloudSaveConfig::Type type, RemoteProcess::State state) {
  if (type != CloudSaveConfig::Type::GPGS) return;
  SaveGameManager::OnSaveGameInitEvent->Remove({this, &GameManager::OnInitNativeCloud});
  if (state == RemoteProcess::State::INITIALIZED && PlatformProgress::IsExpected()) {
    SaveGameManager::Instance().Load({this, &GameManager::OnLoadUserNativeData}, type);
  } else {
    NativeCloudLoadSettled = true;
  }
}

void GameManager::OnLoadUserNativeData(LoadedSave loaded) {
  PlatformProgress::Found(loaded);
  NativeCloudLoadSettled = true;
}

}  // namespace vym
