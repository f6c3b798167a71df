#include "economy/offers/IAPItem.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

// Leads to an offer with a popup of its own; it is there once that popup is.
class OutofCurrencyOfferSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyOfferSlot, PurchaseSlot>& it) {
    it.Fields(FIELD(offer), FIELD(product), FIELD(priceText))
        .Operations(OPERATION(OnSpecialOffer), OPERATION(OnAllAccess), OPERATION(OnStory));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    const IAPItem* item = IAPItem::Find(FormatText(product, *GameConstants::currentStoryNumber));
    if (priceText && item) priceText->SetText(item->localizedPriceString());
    return Popup::Exists(offer);
  }

  void OnSpecialOffer() { SpecialOfferUIHandler::SelfInstantiate({}, popup->Source() + "_upsell"); }
  void OnAllAccess() { UnlockOffers::OnUpsellAllAccessIAP(popup->Source() + "_allaccesspass"); }
  void OnStory() { UnlockOffers::OnStoryIAP(popup->Source()); }

 private:
  std::string offer;    // the popup
  std::string product;  // whose price stands on it; {0} is the story
  Ref<Label> priceText;
};
REGISTER(OutofCurrencyOfferSlot);

}  // namespace vym
