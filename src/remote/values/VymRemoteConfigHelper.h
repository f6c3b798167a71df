#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

struct DressupCostData;
struct EndScreenUpsell;
struct GameConfig;
struct LiveOpsData;
struct LoginRewardsData;
struct OutOfCurrencyOrder;
struct ProgressiveRewardData;
struct RVDiscountData;
struct RewardCollectionStruct;
struct StoreConfig;
struct StoryConfigInfo;
struct TrayOrderData;
struct WordConnectData;

// The game's only door to the values that the server can set. One fetch begins with the session; when it has
// ended, well or not, the records are read from what is in force, and OnRemoteConfigValuesProperFetched is
// raised once. Whoever comes later looks at isFetched first.
class VymRemoteConfigHelper : public engine::Component {
 public:
  VymRemoteConfigHelper();
  ~VymRemoteConfigHelper() override;
  static void Describe(engine::Description<VymRemoteConfigHelper, engine::Component>& it);
  static VymRemoteConfigHelper* Instance() { return *instance; }

  static engine::PerLaunch<bool> isFetched;
  static engine::PerLaunch<engine::Event<>> OnRemoteConfigValuesProperFetched;

  void SetupRemoteConfig();
  void FetchValues();
  void RefetchValues();

  // The value under a key as it is now: empty, or the default, before the service is ready.
  static std::string FetchString(const std::string& key);
  static int FetchInt(const std::string& key, int defaultValue);
  static std::vector<std::string> FetchStringArray(const std::string& key);
  static std::vector<int> FetchIntArray(const std::string& key);

  // The records, each none when the server sent none that fits.
  const std::optional<GameConfig>& GetRemoteGameConfig();
  const std::optional<OutOfCurrencyOrder>& GetRemoteOutOfCurrencyOrder();
  const std::optional<OutOfCurrencyOrder>& GetBuyPanelOrder();
  const std::optional<StoreConfig>& GetStoreOrder();
  const std::optional<RewardCollectionStruct>& GetRemoteRewardCollection();
  const std::optional<ProgressiveRewardData>& GetRemoteProgressiveRewardData();
  const std::optional<RVDiscountData>& GetDynamicDiscountData();
  const std::optional<DressupCostData>& GetDressupCostData();
  const std::optional<DressupCostData>& GetDialogueCostData();
  const std::optional<DressupCostData>& GetHairCostData();
  const std::optional<TrayOrderData>& GetTrayOrderData();
  const std::optional<WordConnectData>& GetWordConnectData();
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
  struct Records;

  void FetchComplete();
  void ReadValues();
  void OnUpdated(int error);
  void ReadStoreItems();

  // Known only to the .cpp: a dozen kinds of records would cost everybody who asks for one.
  std::unique_ptr<Records> records;
  static engine::PerLaunch<engine::Ref<VymRemoteConfigHelper>> instance;
};

}  // namespace vym
