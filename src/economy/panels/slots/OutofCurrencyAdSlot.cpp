#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// A video that brings moves. The ad service has paid them when it says that the video was watched.
class OutofCurrencyAdSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyAdSlot, PurchaseSlot>& it) {
    it.Operations(OPERATION(OnTap));
  }

  void OnTap() { WatchRewardVideo(popup->Source()); }

 protected:
  void VideoWatched() override {
    if (auto* moves = dynamic_cast<OutOfCurrencyPopup*>(popup.Get())) moves->OnPurchaseComplete();
  }
};
REGISTER(OutofCurrencyAdSlot);

}  // namespace vym
