#include "economy/panels/slots/PurchaseSlot.h"

#include "ads/VymAdHelper.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Toast.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void PurchaseSlot::Describe(Description<PurchaseSlot, Component>& it) {}

bool PurchaseSlot::SetInfo(UnlockPopup& sells, const std::string& slot) {
  popup = &sells;
  id = slot;
  return true;
}

void PurchaseSlot::WatchRewardVideo(const std::string& source) {
  if (!VymAdHelper::IsRewardedVideoAvailable()) return Toast::Show(TextLocalization::Get("no_video"));
  if (!std::exchange(isAsking, true)) {
    Messenger::Listen<std::string>("OnAdRewardedEvent", {this, &PurchaseSlot::OnAdRewardedEvent});
  }
  VymAdHelper::ShowRewardedVideo(popup->AdPlacement(), source);
}

void PurchaseSlot::OnAdRewardedEvent(std::string placement) {
  if (!popup || placement != popup->AdPlacement() || !std::exchange(isAsking, false)) return;
  Messenger::StopListening<std::string>("OnAdRewardedEvent", {this, &PurchaseSlot::OnAdRewardedEvent});
  VideoWatched();
}

}  // namespace vym
