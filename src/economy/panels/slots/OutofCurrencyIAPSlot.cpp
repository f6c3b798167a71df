#include "economy/offers/IAPCard.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// A product of the store's catalogue, with its price in money.
class OutofCurrencyIAPSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyIAPSlot, PurchaseSlot>& it) {
    it.Fields(FIELD(card)).Operations(OPERATION(OnTap));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    const IAPItem* item = IAPItem::Find(slot);
    return card->Show(slot, item ? IAPCard::OwnOffer(*item) : IAPCard::OfferType::None);
  }

  void OnTap() { card->Tap(popup->Source(), popup->ItemName()); }

 private:
  Ref<IAPCard> card;
};
REGISTER(OutofCurrencyIAPSlot);

}  // namespace vym
