#include "remote/values/VymRemoteConfigHelper.h"

#include "dressup/outfits/DressupCostData.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/RemoteIAPData.h"
#include "economy/store/StoreConfig.h"
#include "engine/app/Contains.h"
#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "minigames/WordConnectData.h"
#include "remote/catalogue/StoryConfigInfo.h"
#include "remote/catalogue/StoryImagesCaching.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsData.h"
#include "remote/values/OfferOrder.h"
#include "remote/values/RVDiscountData.h"
#include "remote/values/RemoteRecord.h"
#include "rewards/RewardSystem.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "rewards/pet/ProgressiveRewardData.h"
#include "services/RemoteValues.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"

using namespace engine;
using services::RemoteValues;

namespace vym {

PerLaunch<bool> VymRemoteConfigHelper::isFetched{false};
PerLaunch<Event<>> VymRemoteConfigHelper::OnRemoteConfigValuesProperFetched;
PerLaunch<Ref<VymRemoteConfigHelper>> VymRemoteConfigHelper::instance;

namespace {
// The week that ships with the game.
struct LoginRewardAsset {
  std::optional<LoginRewardsData> loginRewardData;
  RECORD(loginRewardData)
};

// What a record must hold to be of any use.
// Answers, outfits and hairstyles know their price by its place: a list may grow, not shrink.
bool CanReplace(const char* asset, const DressupCostData& costs) {
  const auto& shipped = DynamicConstants::ShippedCosts(asset).costData;
  if (costs.costData.empty() || costs.costData.size() < shipped.size()) return false;
  for (size_t i = 0; i < costs.costData.size(); ++i) {
    const std::vector<DressCost>& list = costs.costData[i].list;
    if (list.empty() || (i < shipped.size() && list.size() < shipped[i].list.size())) return false;
    for (const DressCost& cost : list) {
      if (cost.cost < 0 || (cost.type != Reward::Type::COIN && cost.type != Reward::Type::DIAMOND))
        return false;
    }
  }
  return true;
}

bool HasLadders(const RVDiscountData& discounts) {
  return !discounts.priceData.empty() &&
         std::ranges::all_of(discounts.priceData, [](const PriceData& ladder) {
           return !ladder.discountedAmounts.empty() && std::ranges::min(ladder.discountedAmounts) >= 0;
         });
}

bool HasRewards(const RewardCollectionStruct& collection) {
  auto gives = [](const RewardSet& set) {
    return std::ranges::all_of(set.Rewards, [](const Reward& reward) { return reward.Amount >= 0; });
  };
  return !collection.RewardCollectionSets.empty() &&
         std::ranges::all_of(collection.RewardCollectionSets, [&](const RewardCollectionData& kind) {
           // Without an interval a gift for chapters would come again and again.
           bool counts = kind.RewardCollectionType == RewardSystem::RewardModuleType::CHAPTER_COMPLETE;
           return std::ranges::all_of(kind.RewardSets, gives) && (!counts || kind.RewardInterval >= 1);
         });
}

bool HasAWeek(const LoginRewardsData& logins) {
  return logins.rewards.size() >= 7 && std::ranges::all_of(logins.rewards, [](const LoginRewardData& day) {
           return day.coins >= 0 && day.moves >= 0;
         });
}

// In rows that this version of the game knows.
bool HasStories(const GameConfig& config) {
  GameConfig known = config;
  GameConfigManager::NormalizeGameConfig(known);
  return !known.categoryOrder.empty() && !known.storyOrder.empty();
}
// For each currency: nobody should stand before an empty panel, nor be kept from paying.
bool Has(const OutOfCurrencyOrder& order, const char* type) {
  return std::ranges::find(order.defaultOrder, type, &OutOfCurrencyOrderType::type) !=
         order.defaultOrder.end();
}
bool HasOffers(const OutOfCurrencyOrder& order) {
  return Has(order, "coin") && Has(order, "diamond") && Has(order, "moves");
}
bool CanBePaid(const OutOfCurrencyOrder& order) {
  auto canPay = [](const OutOfCurrencyOrderType& one) {
    return (one.type != "coin" && one.type != "diamond") || Contains(one.order, "buy");
  };
  return Has(order, "coin") && Has(order, "diamond") && std::ranges::all_of(order.defaultOrder, canPay) &&
         std::ranges::all_of(order.specificOrder, canPay);
}

template <class T>
void Update(RemoteRecord<T>& record) {
  record.Read(VymRemoteConfigHelper::FetchString(record.Key()));
}
template <class T>
const std::optional<T>& Known(RemoteRecord<T>& record) {
  if (!record.Get()) Update(record);
  return record.Get();
}

// Read once and not kept.
template <class T>
std::optional<T> ReadOnce(const char* key, typename RemoteRecord<T>::Check isSound = nullptr) {
  RemoteRecord<T> record(key, isSound);
  record.Read(VymRemoteConfigHelper::FetchString(key));
  return record.Get();
}
}  // namespace

struct VymRemoteConfigHelper::Records {
  RemoteRecord<GameConfig> gameConfig{"game_config", HasStories};
  RemoteRecord<OutOfCurrencyOrder> outOfCurrencyOrder{"out_of_coins_iap_order", HasOffers};
  RemoteRecord<OutOfCurrencyOrder> buyPanelOrder{"BuyPanelOrder", CanBePaid};
  RemoteRecord<StoreConfig> storeOrder{"store_pack_order",
                                       [](auto& store) { return !store.SpecialOffers.empty(); }};
  RemoteRecord<RewardCollectionStruct> rewardCollection{"reward_collection_data", HasRewards};
  RemoteRecord<LoginRewardsData> loginRewards{"login_rewards_data", HasAWeek};
  RemoteRecord<ProgressiveRewardData> progressiveReward{"progressive_reward_data",
                                                        [](auto& data) { return data.reward >= 0; }};
  RemoteRecord<RVDiscountData> discounts{"discount_data", HasLadders};
  RemoteRecord<WordConnectData> wordConnect{"word_connect_data"};
  // The outfits' tables are one for each kind of tray.
  RemoteRecord<DressupCostData> dressupCosts{
      "coins_for_dresses",
      [](auto& costs) { return costs.costData.size() == 13 && CanReplace("DressupCostData", costs); }};
  RemoteRecord<DressupCostData> dialogueCosts{
      "coins_required_for_dialogue", [](auto& costs) { return CanReplace("DialogueCostData", costs); }};
  RemoteRecord<DressupCostData> hairCosts{"hair_unlock_coins",
                                          [](auto& costs) { return CanReplace("HairCostData", costs); }};
  RemoteRecord<TrayOrderData> trayOrder{"tray_order_data"};
  std::optional<std::vector<EndScreenUpsell>> endScreenUpsell;
};

VymRemoteConfigHelper::VymRemoteConfigHelper() : records(std::make_unique<Records>()) {}
VymRemoteConfigHelper::~VymRemoteConfigHelper() = default;

void VymRemoteConfigHelper::Describe(Description<VymRemoteConfigHelper, Component>&) {}
REGISTER(VymRemoteConfigHelper);

void VymRemoteConfigHelper::Created() { Survivors::KeepFirst(this, instance); }

void VymRemoteConfigHelper::SetupRemoteConfig() {
  RemoteValues::OnUpdated->AddOnce({this, &VymRemoteConfigHelper::OnUpdated});
  Every(1, 1, {this, [] { RemoteValues::Watch(); }});
  FetchValues();
}

void VymRemoteConfigHelper::FetchValues() {
  RemoteValues::Fetch(GameConstants::RemoteConfigCacheSeconds, {this, &VymRemoteConfigHelper::FetchComplete});
}

void VymRemoteConfigHelper::RefetchValues() {
  RemoteValues::Fetch(GameConstants::RemoteConfigCacheSeconds,
                      {this, [] {
                         if (!RemoteValues::LastFetchSucceeded()) return;
                         Log::Info("<RemoteConfig> Fetch completed successfully!");
                         RemoteValues::Activate();
                       }});
}

// What was fetched counts from the next frame on, so the records of this launch come from what was in force
// before.
void VymRemoteConfigHelper::FetchComplete() {
  if (RemoteValues::LastFetchSucceeded()) RemoteValues::Activate();
  ReadValues();
  isFetched = true;
  Log::Info("<RemoteConfig> Fetch UpdateGameConfig completed successfully!");
  OnRemoteConfigValuesProperFetched->Raise();
  StoryImagesCaching::StartCaching();
}

void VymRemoteConfigHelper::ReadValues() {
  Update(records->gameConfig);
  ReadStoreItems();
  Update(records->outOfCurrencyOrder);
  Update(records->buyPanelOrder);
  Update(records->storeOrder);
  Update(records->rewardCollection);
  Update(records->loginRewards);
  Update(records->progressiveReward);
  Update(records->discounts);
  Update(records->wordConnect);
  Update(records->dressupCosts);
  Update(records->dialogueCosts);
  Update(records->hairCosts);
  Update(records->trayOrder);
  In(Store::Synced).SetInt("dialogue_ad_lock_variant", FetchInt("dialogue_free_lock_variant", 1));
  DynamicConstants::SetChapterPackInfo();
}

void VymRemoteConfigHelper::ReadStoreItems() {
  auto changes = ReadOnce<RemoteIAPDataList>("iap_data");
  if (!changes) return;
  for (const RemoteIAPData& change : changes->iapData) {
    IAPItem* item = IAPItem::Find(change.ID);
    if (!item) {
      Log::Error("IAP Item {} not foound in client version {}", change.ID, DynamicConstants::AppVersion());
      continue;
    }
    if (change.coins < 0 || change.moves < 0 || change.diamonds < 0) {
      Log::Error("Remote iap_data was rejected for {}: it takes instead of giving", change.ID);
      continue;
    }
    item->coinsReward = change.coins;
    item->movesReward = change.moves;
    item->diamondsReward = change.diamonds;
    item->discount = change.discount;
    item->discountForDisplay = change.discountForDisplay;
  }
}

// The single values read anew; the records wait for the next launch.
void VymRemoteConfigHelper::OnUpdated(int error) {
  if (error != 0) return Log::Error("E<RemoteConfig> rror occurred while listening: {}", error);
  RemoteValues::Activate();
}

std::string VymRemoteConfigHelper::FetchString(const std::string& key) {
  return VymFirebaseInitialize::IsFirebaseInited && Instance() ? RemoteValues::Text(key) : "";
}

int VymRemoteConfigHelper::FetchInt(const std::string& key, int defaultValue) {
  std::string text = FetchString(key);
  if (text.empty()) return defaultValue;
  auto number = Numbers::ParseInt(text);
  if (!number) Log::Error("Remote {} was rejected: it is no whole number", key);
  return number.value_or(defaultValue);
}

std::vector<std::string> VymRemoteConfigHelper::FetchStringArray(const std::string& key) {
  std::string text = FetchString(key);
  return text.empty() ? std::vector<std::string>()
                      : SavedText<std::vector<std::string>>::Read(text).value_or(std::vector<std::string>());
}

std::vector<int> VymRemoteConfigHelper::FetchIntArray(const std::string& key) {
  std::vector<int> numbers;
  for (const std::string& piece : FetchStringArray(key)) {
    auto number = Numbers::ParseInt(piece);
    if (!number) {
      Log::Error("Remote {} was rejected: '{}' is no whole number", key, piece);
      return {};
    }
    numbers.push_back(*number);
  }
  return numbers;
}

const std::optional<GameConfig>& VymRemoteConfigHelper::GetRemoteGameConfig() {
  return Known(records->gameConfig);
}
const std::optional<OutOfCurrencyOrder>& VymRemoteConfigHelper::GetRemoteOutOfCurrencyOrder() {
  return Known(records->outOfCurrencyOrder);
}
const std::optional<OutOfCurrencyOrder>& VymRemoteConfigHelper::GetBuyPanelOrder() {
  return Known(records->buyPanelOrder);
}
const std::optional<StoreConfig>& VymRemoteConfigHelper::GetStoreOrder() {
  return Known(records->storeOrder);
}
const std::optional<RewardCollectionStruct>& VymRemoteConfigHelper::GetRemoteRewardCollection() {
  return Known(records->rewardCollection);
}
const std::optional<ProgressiveRewardData>& VymRemoteConfigHelper::GetRemoteProgressiveRewardData() {
  return Known(records->progressiveReward);
}
const std::optional<RVDiscountData>& VymRemoteConfigHelper::GetDynamicDiscountData() {
  return Known(records->discounts);
}
const std::optional<DressupCostData>& VymRemoteConfigHelper::GetDressupCostData() {
  return Known(records->dressupCosts);
}
const std::optional<DressupCostData>& VymRemoteConfigHelper::GetDialogueCostData() {
  return Known(records->dialogueCosts);
}
const std::optional<DressupCostData>& VymRemoteConfigHelper::GetHairCostData() {
  return Known(records->hairCosts);
}
const std::optional<TrayOrderData>& VymRemoteConfigHelper::GetTrayOrderData() {
  return Known(records->trayOrder);
}
const std::optional<WordConnectData>& VymRemoteConfigHelper::GetWordConnectData() {
  return Known(records->wordConnect);
}

const std::optional<LoginRewardsData>& VymRemoteConfigHelper::GetLoginRewardsData() {
  if (const auto& remote = Known(records->loginRewards)) return remote;
  return Resources::Shipped<LoginRewardAsset>("ScriptableObjects/LoginRewardData").loginRewardData;
}

// {"1": {"type": "iap", "name": "spoffer2", "iap": "special_offer_2"}, "2": ...}
const std::optional<std::vector<EndScreenUpsell>>& VymRemoteConfigHelper::GetEndScreenUpsellData() {
  if (records->endScreenUpsell) return records->endScreenUpsell;
  Json slots = ParseOutside(FetchString("endscreen_promo"));
  if (!slots.is_object()) return records->endScreenUpsell;
  auto text = [](const Json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); };
  std::vector<EndScreenUpsell> found;
  for (size_t i = 1; i <= slots.size(); ++i) {
    auto slot = slots.find(std::to_string(i));
    if (slot == slots.end() || !slot->is_object()) continue;
    if (!slot->contains("type") || !slot->contains("name") || !slot->contains("iap")) {
      found = DynamicConstants::BuiltInEndScreen();
      break;
    }
    found.push_back({text(slot->at("type")), text(slot->at("name")), text(slot->at("iap"))});
  }
  return records->endScreenUpsell = std::move(found);
}

std::optional<StoryConfigInfo> VymRemoteConfigHelper::GetStoryConfigInfo() {
  return ReadOnce<StoryConfigInfo>("storyconfig_info");
}
std::optional<LiveOpsData> VymRemoteConfigHelper::GetRemoteLiveOpsData() {
  return ReadOnce<LiveOpsData>("liveops_data");
}
std::optional<RewardCollectionStruct> VymRemoteConfigHelper::GetRemoteRedeemData() {
  return ReadOnce<RewardCollectionStruct>("redeem_data", HasRewards);
}

}  // namespace vym
