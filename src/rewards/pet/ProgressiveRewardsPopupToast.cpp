#include "rewards/pet/ProgressiveRewardsPopupToast.h"

#include "analytics/events/MiniStoryEvents.h"
#include "engine/template/Describe.h"
#include "rewards/pet/ProgressiveRewardsUI.h"

using namespace engine;

namespace vym {

void ProgressiveRewardsPopupToast::Describe(Description<ProgressiveRewardsPopupToast, Popup>& it) {
  it.Operations(OPERATION(OnTap), OPERATION(ClosePopup));
}
REGISTER(ProgressiveRewardsPopupToast);

void ProgressiveRewardsPopupToast::SetInfo(Action tapped) { onTap = std::move(tapped); }

void ProgressiveRewardsPopupToast::Show() {
  Popup::Show();
  MiniStoryEvents::TriggerDisplayToastEvents("piggy_bank_full", "shown");
}

void ProgressiveRewardsPopupToast::OnTap() {
  Popup::Close();
  std::exchange(onTap, {})();
}

void ProgressiveRewardsPopupToast::ClosePopup() {
  ProgressiveRewardsUI::KnowsFullJar();
  Popup::Close();
}

}  // namespace vym
