#include "economy/panels/slots/PurchaseSlot.h"

#include "ads/VymAdHelper.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void PurchaseSlot::Describe(Description<PurchaseSlot, Component>& it) {}

bool PurchaseSlot::SetInfo(UnlockPopup& sells, const std::string& slot) {
  popup = &sells;
  id = slot;
  return true;
}

void PurchaseSlot::WatchRewardVideo(const std::string& source, bool interstitialFirst) {
  using First = VymAdHelper::First;
  VymAdHelper::ShowRewardedVideo(popup->AdPlacement(), source, {this, &PurchaseSlot::OnVideoOver},
                                 interstitialFirst ? First::Interstitial : First::Video);
}

void PurchaseSlot::OnVideoOver(AdResult result) {
  if (popup && result == AdResult::Rewarded) VideoWatched();
}

}  // namespace vym
