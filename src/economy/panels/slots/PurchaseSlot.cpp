#include "economy/panels/slots/PurchaseSlot.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/panels/BuyPanelPopup.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void PurchaseSlot::Describe(Description<PurchaseSlot, Component>& it) {}

bool PurchaseSlot::SetInfo(UnlockPopup& sells, const std::string& slot) {
  popup = &sells;
  id = slot;
  return true;
}

// In the buy panel things go by names of their own.
static void TellTap(const UnlockPopup& popup) {
  using Types = UnlockableItemData::UnlockableItemTypes;
  const UnlockableItemData& item = popup.Item();
  if (!dynamic_cast<const BuyPanelPopup*>(&popup)) {
    return UnlockEvents::TriggerTapItemEvent(popup.Source(), item.TypeName());
  }
  UnlockEvents::TriggerTapItemEvent("video_button_buy_panel", item.ItemType == Types::Hair        ? "hair"
                                                              : item.ItemType == Types::Dialougue ? "dialogue"
                                                                                                  : "outfits");
}

void PurchaseSlot::WatchRewardVideo(const std::string& source, const std::string& button,
                                    bool interstitialFirst) {
  using First = VymAdHelper::First;
  TellTap(*popup);
  VymAdHelper::ShowRewardedVideo(popup->AdPlacement(), source, {this, &PurchaseSlot::OnVideoOver}, button,
                                 interstitialFirst ? First::Interstitial : First::Video);
}

void PurchaseSlot::OnVideoOver(AdResult result) {
  if (popup && result == AdResult::Rewarded) VideoWatched();
}

}  // namespace vym
