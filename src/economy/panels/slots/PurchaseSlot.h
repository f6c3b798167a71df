#pragma once

#include <string>

#include "economy/panels/UnlockPopup.h"
#include "engine/tree/Component.h"

namespace vym {

enum class AdResult;

// One way to get what a popup sells, as a card of it. The popup makes it from its template in UI/Slots and
// drops it when there is nothing to offer.
class PurchaseSlot : public engine::Component {
 public:
  static void Describe(engine::Description<PurchaseSlot, engine::Component>& it);

  // The id is the one of the order. False: nothing to offer.
  virtual bool SetInfo(UnlockPopup& popup, const std::string& id);
  // Price or balance may have changed.
  virtual void Refresh() {}

 protected:
  // VideoWatched follows when it was watched to its end. An interstitial is shorter.
  void WatchRewardVideo(const std::string& source, const std::string& button = "",
                        bool interstitialFirst = false);
  virtual void VideoWatched() {}

  engine::Ref<UnlockPopup> popup;
  std::string id;

 private:
  void OnVideoOver(AdResult result);
};

}  // namespace vym
