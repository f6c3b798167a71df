#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"
#include "rewards/hub/RewardsPopup.h"

using namespace engine;

namespace vym {

// To the games that pay in coins and moves. Back from there the popup looks anew at what the player has.
class OutofCurrencyRewardsSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyRewardsSlot, PurchaseSlot>& it) {
    it.Operations(OPERATION(OnTap));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    return PurchaseSlot::SetInfo(sells, slot) && RewardsPopup::IsThere();
  }
  void OnTap() { RewardsPopup::Open(popup->Source()); }
};
REGISTER(OutofCurrencyRewardsSlot);

}  // namespace vym
