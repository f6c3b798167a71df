#include "rewards/entries/MiniGameButton.h"

#include "analytics/events/RewardEvents.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "rewards/hub/RewardGame.h"
#include "rewards/hub/RewardsPopup.h"

using namespace engine;

namespace vym {

void MiniGameButton::Describe(Description<MiniGameButton, Component>& it) {
  it.Fields(FIELD(icon)).Operations(OPERATION(OnMiniGameButtonClick));
}
REGISTER(MiniGameButton);

void MiniGameButton::Created() {
  if (!RewardsPopup::IsThere()) node->SetActive(false);
}

void MiniGameButton::Started() { Every(2, 3, {this, &MiniGameButton::Shake}); }

void MiniGameButton::Shake() {
  if (icon && RewardGame::RewardsAvailable()) Tween::PunchRotation(icon, 10, 1);
}

void MiniGameButton::OnMiniGameButtonClick() {
  RewardsPopup::Open("endscreen");
  RewardEvents::MiniGameRewards("endscreen");
}

}  // namespace vym
