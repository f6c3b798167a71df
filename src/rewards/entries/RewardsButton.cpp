#include "rewards/entries/RewardsButton.h"

#include "analytics/VymFirebaseConstants.h"
#include "engine/template/Describe.h"
#include "rewards/hub/RewardsPopup.h"

using namespace engine;

namespace vym {

void RewardsButton::Describe(Description<RewardsButton, Component>& it) {
  it.Fields(FIELD(source)).Operations(OPERATION(OnClick));
}
REGISTER(RewardsButton);

void RewardsButton::Created() {
  if (!RewardsPopup::IsThere()) node->SetActive(false);
}

void RewardsButton::OnClick() {
  RewardsPopup::Open(source);
  VymFirebaseConstants::TriggerTapScreenEvents("rewards", source);
}

}  // namespace vym
