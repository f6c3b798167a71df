#include "economy/panels/slots/PurchaseSlot.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// Takes the item for the price that stands on it.
class BuyButton : public PurchaseSlot {
 public:
  static void Describe(Description<BuyButton, PurchaseSlot>& it) {
    it.Fields(FIELD(price)).Operations(OPERATION(OnTap));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    Refresh();
    return true;
  }
  void Refresh() override { price->Show(popup->Item().CurrentPrice()); }
  void OnTap() { popup->Unlock(false); }

 private:
  Ref<PriceTag> price;
};
REGISTER(BuyButton);

}  // namespace vym
