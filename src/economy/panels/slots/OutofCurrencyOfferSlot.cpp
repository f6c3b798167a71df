#include "analytics/VymFirebaseConstants.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "remote/values/OfferOrder.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Leads to an offer with a popup of its own.
class OutofCurrencyOfferSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyOfferSlot, PurchaseSlot>& it) {
    it.Fields(FIELD(product), FIELD(priceText))
        .Operations(OPERATION(OnSpecialOffer), OPERATION(OnAllAccess), OPERATION(OnStory));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    const IAPItem* item = IAPItem::Find(FormatText(product, *GameConstants::currentStoryNumber));
    if (item) priceText->SetText(item->localizedPriceString());
    if (TraySlotRotation::IsAllAccess(slot)) {
      VymFirebaseConstants::TriggerAllAccessBadgeEvent("shown", "tray_slot", sells.Source());
    }
    return item != nullptr;
  }

  void OnSpecialOffer() { SpecialOfferUIHandler::SelfInstantiate({}, popup->Source() + "_upsell"); }
  void OnAllAccess() { UnlockOffers::OnUpsellAllAccessIAP(popup->Source() + "_allaccesspass"); }
  void OnStory() { UnlockOffers::OnStoryIAP(popup->Source()); }

 private:
  std::string product;  // whose price stands on it; {0} is the story
  Ref<Label> priceText;
};
REGISTER(OutofCurrencyOfferSlot);

}  // namespace vym
