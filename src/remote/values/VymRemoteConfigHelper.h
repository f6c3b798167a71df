#pragma once

#include <string>
#include <vector>

#include "dressup/outfits/DressupCostData.h"
#include "economy/store/StoreConfig.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "minigames/WordConnectData.h"
#include "remote/catalogue/StoryConfigInfo.h"
#include "remote/values/LiveOpsData.h"
#include "remote/values/OfferOrder.h"
#include "remote/values/RVDiscountData.h"
#include "remote/values/RemoteRecord.h"
#include "rewards/ProgressiveRewardData.h"
#include "rewards/RewardSystem.h"
#include "rewards/gifts/LoginRewardsData.h"
#include "state/GameConfig.h"

namespace vym {

// The game's only door to the values that the server can set. One fetch begins with the session; when it has
// ended, well or not, the records are read from what is in force, and OnRemoteConfigValuesProperFetched is
// raised once. Whoever comes later looks at isFetched first.
class VymRemoteConfigHelper : public engine::Component {
 public:
  static void Describe(engine::Description<VymRemoteConfigHelper, engine::Component>& it);
  static VymRemoteConfigHelper* Instance() { return *instance; }

  static inline engine::PerLaunch<bool> isFetched{false};
  static inline engine::PerLaunch<engine::Event<>> OnRemoteConfigValuesProperFetched;

  void SetupRemoteConfig();
  void FetchValues();
  void RefetchValues();

  // The value under a key as it is now: empty, or the default, before the service is ready.
  static std::string FetchString(const std::string& key);
  static int FetchInt(const std::string& key, int defaultValue);
  static std::vector<std::string> FetchStringArray(const std::string& key);
  static std::vector<int> FetchIntArray(const std::string& key);

  // The records, each none when the server sent none that fits.
  const auto& GetRemoteGameConfig() { return Known(remoteGameConfig); }
  const auto& GetRemoteOutOfCurrencyOrder() { return Known(remoteOutofCurrencyOrder); }
  const auto& GetBuyPanelOrder() { return Known(dynamicBuyPanelOrder); }
  const auto& GetStoreOrder() { return Known(storeOrder); }
  const auto& GetRemoteRewardCollection() { return Known(remoteRewardCollection); }
  const auto& GetRemoteProgressiveRewardData() { return Known(remoteProgressiveRewardData); }
  const auto& GetDynamicDiscountData() { return Known(discountData); }
  const auto& GetDressupCostData() { return Known(dynamicDressupCostData); }
  const auto& GetDialogueCostData() { return Known(dynamicDialogueCostData); }
  const auto& GetHairCostData() { return Known(dynamicHairCostData); }
  const auto& GetTrayOrderData() { return Known(dynamicTrayOrderData); }
  const auto& GetWordConnectData() { return Known(remoteWordConnectData); }
  // Those that ship with the game when the server sent none.
  const std::optional<LoginRewardsData>& GetLoginRewardsData();
  const std::optional<std::vector<EndScreenUpsell>>& GetEndScreenUpsellData();
  // These are read anew at every call.
  static std::optional<StoryConfigInfo> GetStoryConfigInfo();
  static std::optional<LiveOpsData> GetRemoteLiveOpsData();
  static std::optional<RewardCollectionStruct> GetRemoteRedeemData();

 protected:
  void Created() override;

 private:
  void FetchComplete();
  void ReadValues();
  void OnUpdated(int error);
  void ReadStoreItems();
  template <class T>
  static void Update(RemoteRecord<T>& record) {
    record.Read(FetchString(record.Key()));
  }
  template <class T>
  static const std::optional<T>& Known(RemoteRecord<T>& record) {
    if (!record.Get()) Update(record);
    return record.Get();
  }

  // What a record must hold to be of any use.
  static bool HasStories(const GameConfig& config) { return !config.storyOrder.empty(); }
  static bool HasOffers(const OutOfCurrencyOrder& order) { return !order.defaultOrder.empty(); }
  static bool HasCosts(const DressupCostData& costs);
  static bool HasLadders(const RVDiscountData& discounts);
  static bool HasRewards(const RewardCollectionStruct& collection);
  static bool HasAWeek(const LoginRewardsData& logins);

  RemoteRecord<GameConfig> remoteGameConfig{"game_config", HasStories};
  RemoteRecord<OutOfCurrencyOrder> remoteOutofCurrencyOrder{"out_of_coins_iap_order", HasOffers};
  RemoteRecord<OutOfCurrencyOrder> dynamicBuyPanelOrder{"BuyPanelOrder", HasOffers};
  RemoteRecord<StoreConfig> storeOrder{"store_pack_order",
                                       [](auto& store) { return !store.SpecialOffers.empty(); }};
  RemoteRecord<RewardCollectionStruct> remoteRewardCollection{"reward_collection_data", HasRewards};
  RemoteRecord<LoginRewardsData> loginRewardsData{"login_rewards_data", HasAWeek};
  RemoteRecord<ProgressiveRewardData> remoteProgressiveRewardData{
      "progressive_reward_data", [](auto& data) { return data.reward >= 0; }};
  RemoteRecord<RVDiscountData> discountData{"discount_data", HasLadders};
  RemoteRecord<WordConnectData> remoteWordConnectData{"word_connect_data"};
  // The outfits' tables are one for each kind of tray.
  RemoteRecord<DressupCostData> dynamicDressupCostData{
      "coins_for_dresses", [](auto& costs) { return costs.costData.size() == 13 && HasCosts(costs); }};
  RemoteRecord<DressupCostData> dynamicDialogueCostData{"coins_required_for_dialogue", HasCosts};
  RemoteRecord<DressupCostData> dynamicHairCostData{"hair_unlock_coins", HasCosts};
  RemoteRecord<TrayOrderData> dynamicTrayOrderData{"tray_order_data"};
  std::optional<std::vector<EndScreenUpsell>> endScreenUpsellData;
  std::optional<LoginRewardsData> shippedLoginRewards;

  static inline engine::PerLaunch<engine::Ref<VymRemoteConfigHelper>> instance;
};

}  // namespace vym
