#include "remote/values/DynamicConstants.h"

#include "dressup/outfits/DressSelectionBase.h"
#include "economy/store/StoreConfig.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/files/Resources.h"
#include "engine/text/Numbers.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "remote/values/LiveOpsManager.h"
#include "remote/values/RVDiscountData.h"
#include "remote/values/RemoteRecord.h"
#include "rewards/pet/ProgressiveRewardData.h"
#include "services/Network.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

namespace {

template <class Asset>
const Asset& Shipped(const std::string& name) {
  return Resources::Shipped<Asset>("ScriptableObjects/" + name);
}

// The forms that data assets have in the app: one record under the name of its field.
#define ASSET(Name, Type, field) \
  struct Name {                  \
    Type field;                  \
    RECORD(field)                \
  }
ASSET(DressupCostDataSO, DressupCostData, data);
ASSET(RVDiscountDataSO, RVDiscountData, discountData);
ASSET(OutOfCurrencyOrderSO, OutOfCurrencyOrder, data);
ASSET(StoreConfigSO, StoreConfig, storeconfig);
ASSET(RewardsOrder, RewardsOrderData, RewardsOrderData);
ASSET(ProgressiveRewardDataSO, ProgressiveRewardData, rewardData);
ASSET(SupriseGiftDataSO, SurpriseGiftData, supriseGiftData);
ASSET(StoryConfigInfoSO, StoryConfigInfo, storyConfigInfo);
struct DiamondEnabledStoryOrderData {
  std::vector<int> diamondEnabledStories{133, 126, 116, 134, 135, 136, 137, 139};
  RECORD(diamondEnabledStories)
};
struct DynamicStoryOrderDataFTUE {
  std::vector<int> dynamicStoryOrderForFTUE{126, 133, 116};
  RECORD(dynamicStoryOrderForFTUE)
};

// What the server sent when it is newer than what shipped, which wins a tie.
template <class T>
const T& Newer(const std::optional<T>& remote, const T& shipped) {
  return remote && remote->version > shipped.version ? *remote : shipped;
}

template <class T>
const std::optional<T> none;

// What a client instance answers; none before there is one.
template <class T>
const std::optional<T>& Remote(const std::optional<T>& (VymRemoteConfigHelper::*get)()) {
  VymRemoteConfigHelper* client = VymRemoteConfigHelper::Instance();
  return client ? (client->*get)() : none<T>;
}

// Counts; a list that has fewer than it needs, or less than nothing among them, reads as the game's own.
std::vector<int> RemoteList(const std::string& key, std::vector<int> otherwise, size_t least = 1) {
  std::vector<int> list = VymRemoteConfigHelper::FetchIntArray(key);
  return list.size() < least || std::ranges::min(list) < 0 ? otherwise : list;
}

}  // namespace

// --- Numbers

// A mini story says how it went before it ends.
static bool IsMiniStoryWon() { return !MiniGameDataManager::IsLost(GameConstants::currentStoryNumber); }
static bool IsMiniStory() {
  auto story = GameConstants::GetCurrentStoryConfig();
  return story && story->IsMiniStory();
}

int DynamicConstants::CurrentLevelEndCoinsAwarded() {
  if (IsMiniStory()) {
    return IsMiniStoryWon() ? levelEndCoinsWinAwardedMiniStory : levelEndCoinsLoseAwardedMiniStory;
  }
  return GameConstants::IsMicrodramaStory() ? levelEndCoinsAwardedMicrodrama : levelEndCoinsAwarded;
}
int DynamicConstants::CurrentLevelEndDiamondsAwarded() {
  if (IsMiniStory()) {
    return IsMiniStoryWon() ? levelEndDiamondsWinAwardedMiniStory : levelEndDiamondsLoseAwardedMiniStory;
  }
  return GameConstants::IsMicrodramaStory() ? levelEndDiamondsAwardedMicrodrama : levelEndDiamondsAwarded;
}
int DynamicConstants::CurrentEndScreenCoinRewardMutliplier() {
  if (IsMiniStory()) {
    return IsMiniStoryWon() ? LevelEndRewardsWinMultiplier() : LevelEndRewardsLoseMultiplier();
  }
  return GameConstants::IsMicrodramaStory() ? EndScreenCoinRewardMutliplierMicrodrama
                                            : EndScreenCoinRewardMutliplier;
}

std::string DynamicConstants::AppVersion() {
  std::string version = Settings::Text("version");
  return version.empty() ? "1.0.0" : version;
}

int DynamicConstants::ClientGameVersion() {
  static PerLaunch<int> known{0};
  if (*known == 0) {
    std::string digits = AppVersion();
    std::erase(digits, '.');
    known = Numbers::ParseInt(digits).value_or(100) * 10;
  }
  return known;
}

int DynamicConstants::UpdatedGameVersion() {
  int latest = VymRemoteConfigHelper::FetchInt("latest_version", 0);
  return latest > 0 ? latest : ClientGameVersion();
}

bool DynamicConstants::CanPlayWithCurrentNetworkStatus() {
  return services::Network::Reachable() || GameConstants::offlinePlays < offlinePlaysAllowed;
}

Reward DynamicConstants::GetIngameAdRewards() {
  if (ingameAdRewards == "diamonds") return {Reward::Type::DIAMOND, InGameAdRewardDiamond};
  return {Reward::Type::COIN, InGameAdRewardCoin};
}

// --- The content server

std::string DynamicConstants::baseURL() { return Settings::Address("contentServer") + "/content/talevora"; }

std::string DynamicConstants::GetAssetBundleURL(int storyID) {
  auto story = GameConstants::GetStoryConfig(storyID);
  if (!story || !story->HasValidAssetBundleVersion()) {
    return fmt::format("{}/android/6_2/live/Android/story{}", baseURL(), storyID);
  }
  return fmt::format("{}/{}/{}/story{}/{}", baseURL(), platform, story->GetBuildType(), storyID,
                     story->GetAssetBundleVersion());
}

// --- Prices

const DressCost* DynamicConstants::At(const std::vector<DressCost>& costs, int index) {
  return index >= 0 && size_t(index) < costs.size() ? &costs[size_t(index)] : nullptr;
}
const DressCost* DynamicConstants::WithCost(const std::vector<DressCost>& costs, int cost) {
  auto found = std::ranges::find(costs, cost, &DressCost::cost);
  return found == costs.end() ? nullptr : &*found;
}
std::vector<int> DynamicConstants::CostsOf(const ListWrapper& costs) {
  std::vector<int> numbers;
  for (const DressCost& cost : costs.list) numbers.push_back(cost.cost);
  return numbers;
}

const DressupCostData& DynamicConstants::ShippedCosts(const std::string& asset) {
  return Shipped<DressupCostDataSO>(asset).data;
}

const DressupCostData& DynamicConstants::GetDressupCostData() {
  return Newer(Remote(&VymRemoteConfigHelper::GetDressupCostData), ShippedCosts("DressupCostData"));
}

static const ListWrapper& ListAt(const DressupCostData& costs, int index) {
  static const ListWrapper empty;
  return index >= 0 && size_t(index) < costs.costData.size() ? costs.costData[size_t(index)] : empty;
}

const std::vector<DressCost>& DynamicConstants::DressUnlockValues() {
  return ListAt(GetDressupCostData(), DressSelectionBase::dressupCostId).list;
}

const DressCost* DynamicConstants::AvatarDressCost(int index) {
  return At(ListAt(GetDressupCostData(), 0).list, index);
}

int DynamicConstants::GetDressUnlockValueByIndex(int index) {
  const DressCost* cost = GetDressUnlockDataByIndex(index);
  return cost ? cost->cost : 0;
}
Reward::Type DynamicConstants::GetDressUnlockTypeByIndex(int index) {
  const DressCost* cost = GetDressUnlockDataByIndex(index);
  return cost ? cost->type : Reward::Type::NONE;
}

// The fourth tile costs what the third does.
const DressCost* DynamicConstants::GetDressUnlockDataByOption(int option) {
  return GetDressUnlockDataByIndex(option == 4 ? 2 : option - 1);
}
Reward::Type DynamicConstants::GetDressUnlockType(int option) {
  const DressCost* cost = GetDressUnlockDataByOption(option);
  return cost ? cost->type : Reward::Type::NONE;
}

const ListWrapper& DynamicConstants::GetDialogueCostData() {
  return ListAt(Newer(Remote(&VymRemoteConfigHelper::GetDialogueCostData), ShippedCosts("DialogueCostData")),
                0);
}
const ListWrapper& DynamicConstants::GetHairUnlockValues() {
  return ListAt(Newer(Remote(&VymRemoteConfigHelper::GetHairCostData), ShippedCosts("HairCostData")), 0);
}

const std::vector<int>& DynamicConstants::DiamondEnabledStories() {
  return Shipped<DiamondEnabledStoryOrderData>("DiamondEnabledStoryOrderData").diamondEnabledStories;
}
bool DynamicConstants::DiamondsEnableForStory(int storyID) {
  return Contains(DiamondEnabledStories(), storyID);
}

const RVDiscountData& DynamicConstants::GetDiscountData() {
  if (const auto& remote = Remote(&VymRemoteConfigHelper::GetDynamicDiscountData)) return *remote;
  // The experiment that the session began with decides to its end.
  static PerLaunch<std::string> chosen;
  if (chosen->empty()) {
    int set = GetRVIngameExperimentSet;
    chosen = set == 2 ? "RVDiscountDataNew_B" : set == 1 ? "RVDiscountDataNew_A" : "RVDiscountDataNew";
  }
  return Shipped<RVDiscountDataSO>(chosen).discountData;
}

// --- Offers

const OutOfCurrencyOrder& DynamicConstants::outofCurrencyOrder() {
  return Newer(Remote(&VymRemoteConfigHelper::GetRemoteOutOfCurrencyOrder),
               Shipped<OutOfCurrencyOrderSO>("OutOfCurrencyOrder").data);
}
const OutOfCurrencyOrder& DynamicConstants::BuyPanelOrder() {
  return Newer(Remote(&VymRemoteConfigHelper::GetBuyPanelOrder),
               Shipped<OutOfCurrencyOrderSO>("BuyPanelOrder").data);
}

// Here the server wins a tie.
const StoreConfig* DynamicConstants::StoreOrder() {
  const StoreConfig& shipped = Shipped<StoreConfigSO>("StoreConfig").storeconfig;
  const auto& remote = Remote(&VymRemoteConfigHelper::GetStoreOrder);
  return remote && remote->version >= shipped.version ? &*remote : &shipped;
}

TrayOrderData DynamicConstants::GetTrayOrderData() {
  return Remote(&VymRemoteConfigHelper::GetTrayOrderData).value_or(TrayOrderData());
}
std::vector<int> DynamicConstants::GetOutfiTrayOrder() {
  if (GetTrayOrderData().outfit_tray_order == "low_to_high") return {3, 1, 2, 4};
  return {4, 2, 1, 3};
}

const std::vector<EndScreenUpsell>& DynamicConstants::BuiltInEndScreen() {
  static const std::vector<EndScreenUpsell> slots = {
      {"iap", "spoffer3", "special_offer_3"}, {"alsoplay", "0", ""},
      {"iap", "spoffer7", "special_offer_4"}, {"alsoplay", "1", ""},
      {"iap", "spoffer2", "special_offer_2"}, {"alsoplay", "2", ""},
      {"iap", "spoffer1", "special_offer_1"},
  };
  return slots;
}
std::vector<EndScreenUpsell> DynamicConstants::endscreenUpSellArray() {
  return Remote(&VymRemoteConfigHelper::GetEndScreenUpsellData).value_or(BuiltInEndScreen());
}

bool DynamicConstants::EnableDeals(int storyID) {
  RemoteRecord<DealsData> deals("deals_data");
  deals.Read(VymRemoteConfigHelper::FetchString(deals.Key()));
  return deals.Get() && Contains(deals.Get()->IDs, storyID);
}

static PerLaunch<ChapterPackInfo> chapterPackInfo;

void DynamicConstants::SetChapterPackInfo() {
  RemoteRecord<ChapterPackInfo> packs("chapter_pack_info");
  packs.Read(VymRemoteConfigHelper::FetchString(packs.Key()));
  if (packs.Get()) chapterPackInfo = *packs.Get();
}
int DynamicConstants::GetChapterPackVariant(int story) {
  auto found = std::ranges::find(chapterPackInfo->chapterPacks, story, &ChapterPackInfoData::id);
  return found == chapterPackInfo->chapterPacks.end() ? 0 : found->v;
}

std::vector<int> DynamicConstants::IngameAutoUnlockIAPShowCount() {
  return RemoteList("ingame_auto_storyiap_count", {4, 8});
}
std::vector<int> DynamicConstants::IngameAutoUpsellAllAccessShowCount() {
  return RemoteList("ingame_auto_upsell_all_access_count", {2, 6});
}

struct MovesOrder {
  std::vector<std::string> moves_order{"video", "move_pack_4", "special_offer_2", "move_pack_3"};
  RECORD(moves_order)
};

const std::vector<std::vector<std::string>>& DynamicConstants::outofCoinsInAppOrder() {
  static const std::vector<std::vector<std::string>> slots(
      4, {"video", "coin_pack_4", "special_offer_2", "coin_pack_3"});
  return slots;
}
std::vector<std::string> DynamicConstants::outofMoveOrder() {
  RemoteRecord<MovesOrder> order("out_of_moves_iap_order");
  order.Read(VymRemoteConfigHelper::FetchString(order.Key()));
  return order.Get().value_or(MovesOrder()).moves_order;
}
const std::vector<std::vector<OutOfCoinsOfferStatus>>& DynamicConstants::outofCoinsStatusArray() {
  static const std::vector<std::vector<OutOfCoinsOfferStatus>> offers = {
      {{"on", 3}, {"off", 2}}, {{"on", 3}, {"off", 3}}, {{"on", 3}, {"off", 1}}, {{"on", 3}, {"off", 2}}};
  return offers;
}

// --- Rewards

const RewardCollectionStruct& DynamicConstants::rewardCollection() {
  const auto& remote = Remote(&VymRemoteConfigHelper::GetRemoteRewardCollection);
  return remote ? *remote : Shipped<RewardCollectionStruct>("ChapterCompleteRewardData");
}
const RewardsOrderData& DynamicConstants::rewardOrder() {
  return Shipped<RewardsOrder>("RewardsOrder").RewardsOrderData;
}

// The codes that an account has used stand in one text, between commas.
std::vector<RewardSet> DynamicConstants::GetRedeemData() {
  auto remote = VymRemoteConfigHelper::GetRemoteRedeemData();
  bool isSaid = remote && !remote->RewardCollectionSets.empty();
  const auto& kinds = isSaid ? remote->RewardCollectionSets
                             : Shipped<RewardCollectionStruct>("RedeemRewardData").RewardCollectionSets;
  std::vector<RewardSet> codes = kinds.empty() ? std::vector<RewardSet>() : kinds[0].RewardSets;
  std::erase_if(codes, [](const RewardSet& code) {
    auto pays = [](const Reward& one) {
      return one.type == Reward::Type::COIN || one.type == Reward::Type::MOVE;
    };
    return code.Key.find(',') != code.Key.npos || std::ranges::none_of(code.Rewards, pays);
  });
  return codes;
}

const ProgressiveRewardData& DynamicConstants::GetProgressiveRewardData() {
  return Newer(Remote(&VymRemoteConfigHelper::GetRemoteProgressiveRewardData),
               Shipped<ProgressiveRewardDataSO>("ProgressiveRewardData").rewardData);
}
const SurpriseGiftData& DynamicConstants::GetSurpriseGiftData() {
  return Shipped<SupriseGiftDataSO>("SurpriseGiftData").supriseGiftData;
}

static const Synced<std::vector<std::string>> surpriseGiftState{"surprisegiftstate"};

static std::string MarkOf(int story, int chapter, int id) {
  return fmt::format("sg_{}_{}_{}", story, chapter, id);
}

std::vector<std::string> DynamicConstants::GetSurpriseGiftState() {
  std::vector<std::string> shown = surpriseGiftState;
  std::erase(shown, "");
  return shown;
}
bool DynamicConstants::CanShowSurprisePopup(int story, int chapter, int ID) {
  const SurpriseData* gift = GetSurpriseData(chapter);
  return gift && gift->unlockOption == ID && !Contains(GetSurpriseGiftState(), MarkOf(story, chapter, ID));
}
void DynamicConstants::SetSurpriseGiftState(int story, int chapter, int ID) {
  std::vector<std::string> shown = GetSurpriseGiftState();
  std::string mark = MarkOf(story, chapter, ID);
  if (!Contains(shown, mark)) shown.push_back(mark);
  surpriseGiftState = shown;
}

// --- The home screen

StoryOrder DynamicConstants::GetGenreData(GameConfig::Categories category) {
  if (category == GameConfig::Categories::CONTINUE_PLAYING)
    return {category, *GameConstants::ContinuePlayingList};
  const StoryOrder* row =
      GameConfigManager::FindStoryOrder(GameData::gameConfigManager->gameConfig(), category);
  return row ? *row : StoryOrder{.category = category};
}

const std::vector<int>& DynamicConstants::dynamicStoryOrderForFTUE() {
  return Shipped<DynamicStoryOrderDataFTUE>("DynamicStoryOrderDataFTUE").dynamicStoryOrderForFTUE;
}

const ContinuePlayingConfig& DynamicConstants::CurrentContinuePlayingConfig() {
  static PerLaunch<std::pair<std::string, ContinuePlayingConfig>> kept;
  std::string text = VymRemoteConfigHelper::FetchString("continue_playing_config");
  if (kept->first != text) {
    RemoteRecord<ContinuePlayingConfig> config("continue_playing_config",
                                               [](auto& config) { return config.max_thumbs >= 0; });
    config.Read(text);
    kept = std::pair(text, config.Get().value_or(ContinuePlayingConfig()));
  }
  return kept->second;
}

static bool Overridden(int byDeveloper, int value) {
  return byDeveloper != -1 ? byDeveloper != 0 : value != 0;
}

bool DynamicConstants::ContinuePlayingShowThumbs() {
  return Overridden(continuePlayingShowThumbsDevOverride, CurrentContinuePlayingConfig().show_thumbs);
}
bool DynamicConstants::ContinuePlayingShowProgress() {
  return Overridden(continuePlayingShowProgressDevOverride, CurrentContinuePlayingConfig().show_progress);
}
bool DynamicConstants::ThumbnailShowTitle() {
  return Overridden(thumbnailShowTitleDevOverride,
                    VymRemoteConfigHelper::FetchInt("thumbnail_show_title", 0));
}
std::vector<int> DynamicConstants::StorySelectThumbSpawnCount() {
  return RemoteList("storyselect_thumb_spawn_count", {0, 5}, 2);
}

const std::vector<int>& DynamicConstants::autoDownloadStoryList() {
  static const std::vector<int> stories = {158, 157, 156, 160, 159, 126, 152, 119, 133, 63,  96, 144,
                                           135, 140, 118, 70,  127, 131, 87,  114, 115, 122, 83, 95,
                                           105, 90,  82,  76,  117, 93,  121, 16,  124, 162};
  return stories;
}

StoryConfigInfo DynamicConstants::storyConfigInfo() {
  return Newer(VymRemoteConfigHelper::GetStoryConfigInfo(),
               Shipped<StoryConfigInfoSO>("android/StoryConfigInfo").storyConfigInfo);
}

int DynamicConstants::totalStoryChapters(int storyNumber) {
  auto story = GameConstants::ResolveStoryConfig(storyNumber);
  return story ? story->GetTotalChapters() : 1;
}

int DynamicConstants::MovesToUnlockChapter(int storyID) {
  LiveOpsManager* liveOps = *GameManager::liveOpsManager;
  // It ends when everybody is told of it: until then, what prices show is what is paid.
  if (liveOps && liveOps->isEventEnabled && liveOps->data && liveOps->data->storyID == storyID) return 0;
  auto story = GameConstants::GetStoryConfig(storyID);
  return story && story->IsMiniStory() ? 0 : 1;
}

// --- Weekly chapters

static PerLaunch<std::map<int, StoryUnlockData>> releasePlans;

static const OnDevice<bool> isPlanCheatOn{"EnableUnlockDataCheat"};
static const OnDevice<StoryUnlockData> ownPlan{"StoryUnlockData_{}"};

void DynamicConstants::KeepUnlockPlan(const StoryUnlockData& plan) {
  isPlanCheatOn = true;
  ownPlan.Of(plan.storyID) = plan;
  UpdateStoryUnlockData();
}

void DynamicConstants::UpdateStoryUnlockData() {
  RemoteRecord<StoryUnlockList> remote("weekly_release_data");
  remote.Read(VymRemoteConfigHelper::FetchString(remote.Key()));
  for (const auto& plan : Shipped<StoryUnlockList>("StoryUnlockData").storyList)
    (*releasePlans)[plan.storyID] = plan;
  if (remote.Get()) {
    for (const auto& plan : remote.Get()->storyList) {
      if (plan.isValid()) (*releasePlans)[plan.storyID] = plan;
    }
  }
  if (Settings::Flag("developerTools") && isPlanCheatOn && GameConstants::overrideRemoteUnlockData) {
    for (auto& [story, plan] : *releasePlans) {
      if (ownPlan.Of(story).Exists()) plan = ownPlan.Of(story);
    }
  }
  for (int story : GetGenreData(GameConfig::Categories::WEEKLY).stories) {
    auto plan = releasePlans->find(story);
    if (plan != releasePlans->end()) plan->second.UnlockLevels();
  }
}

const StoryUnlockData* DynamicConstants::GetStoryUnlockData(int storyID) {
  if (releasePlans->empty()) UpdateStoryUnlockData();
  auto found = releasePlans->find(storyID);
  return found == releasePlans->end() ? nullptr : &found->second;
}

// What is downloaded or streamed is as long as the story's record says; all else has come with this version
// of the game, however much longer the story has become since.
static bool IsWritten(int story, int chapter) {
  auto config = GameConstants::ResolveStoryConfig(story);
  if (!config) return true;
  if (config->IsDownloadable() || GameConstants::IsMicrodramaStory(story))
    return chapter <= config->GetTotalChapters();
  return Resources::Find(fmt::format("Stories/Story{}/Chapter{}", story, chapter), {".xml"}).has_value();
}

bool DynamicConstants::IsChapterUnlocked(int storyID, int chapterID) {
  if (!IsWritten(storyID, chapterID)) return false;
  auto weekly = GetGenreData(GameConfig::Categories::WEEKLY).stories;
  if (!Contains(weekly, storyID)) return true;
  const auto* plan = GetStoryUnlockData(storyID);
  if (!plan) return false;
  std::vector<int> released = plan->GetUnlockedLevels();
  return !released.empty() && released.back() >= chapterID;
}

}  // namespace vym
