#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// Leads to all steps of the price, down to nothing.
class OutofCurrencyAdDiscountSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyAdDiscountSlot, PurchaseSlot>& it) {
    it.Operations(OPERATION(ShowDiscountRelayPopup));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    return PurchaseSlot::SetInfo(sells, slot) && sells.Item().VideosLeft() > 0;
  }
  void ShowDiscountRelayPopup() { popup->ShowSteps(); }
};
REGISTER(OutofCurrencyAdDiscountSlot);

}  // namespace vym
