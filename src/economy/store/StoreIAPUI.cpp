// The cards of the store.

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "economy/offers/IAPCard.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Coins, moves or diamonds: for money, or for a video. The ad service pays what a video brings.
class StoreIAPUI : public IAPCard {
 public:
  static void Describe(Description<StoreIAPUI, IAPCard>& it) { it.Operations(OPERATION(OnTap)); }

  void OnTap() {
    if (!IAP_Details->storeID.empty()) return Tap("store");
    bool moves = IAP_Details->packType == IAPItem::PackType::MovePack;
    GameConstants::rewarded_video_source = moves ? "store_moves" : "store_coins";
    VymAdHelper::ShowRewardedVideo(moves ? AdPlacements::RVP_StoreMoves : AdPlacements::RVP_StoreCoins,
                                   "Store", {});
  }
};
REGISTER(StoreIAPUI);

class StoreOfferIAPUI : public IAPCard {
 public:
  static void Describe(Description<StoreOfferIAPUI, IAPCard>& it) { it.Operations(OPERATION(OnTap)); }
  void OnTap() { Tap("store", "", IAP_Details->ID); }
};
REGISTER(StoreOfferIAPUI);

// To read without ads, for good.
class StoreNoAdsPanel : public IAPCard {
 public:
  static void Describe(Description<StoreNoAdsPanel, IAPCard>& it) { it.Operations(OPERATION(OnTap)); }
  void OnTap() { Tap("store"); }
};
REGISTER(StoreNoAdsPanel);

}  // namespace vym
