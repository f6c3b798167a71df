#include "economy/offers/IAPItem.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

// Leads to an offer with a popup of its own; it is there once that popup is.
class OutofCurrencyOfferSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyOfferSlot, PurchaseSlot>& it) {
    it.Fields(FIELD(offer), FIELD(product), FIELD(priceText)).Operations(OPERATION(OnTap));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    const IAPItem* item = IAPItem::Find(product);
    if (priceText && item) priceText->SetText(item->PriceText());
    return bool(Template::Find(Popup::PrefabPath + offer));
  }

  void OnTap() {
    if (Popup* opened = PopupManager::Instance().GetPopup(offer)) opened->Show();
  }

 private:
  std::string offer;    // the popup
  std::string product;  // whose price stands on it
  Ref<Label> priceText;
};
REGISTER(OutofCurrencyOfferSlot);

}  // namespace vym
