#include "rewards/entries/FreeRewardsButtonFlipper.h"

#include "ads/VymAdHelper.h"
#include "economy/offers/UnlockOfferPopup.h"
#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "rewards/entries/RewardsButton.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void FreeRewardsButtonFlipper::Describe(Description<FreeRewardsButtonFlipper, Component>& it) {
  it.Fields(FIELD(freeRewardsIcon), FIELD(noAdsIcon)).Operations(OPERATION(OnButtonClick));
}
REGISTER(FreeRewardsButtonFlipper);

void FreeRewardsButtonFlipper::Enabled() { Every(1, 1, {this, &FreeRewardsButtonFlipper::Check}); }

void FreeRewardsButtonFlipper::Check() {
  if (isNoAdsState) {
    if (!isNoAdsPopupOpen && --secondsLeft <= 0) Flip(false);
    return;
  }
  std::string scene = Scenes::ActiveName();
  if (!GameConstants::HasAdsConscent(false) || !VymAdHelper::AdTimerCompleted(scene)) return;
  if (Clock::Real() - lastShown >= DynamicAdData::InForce().IntervalFor(scene).seconds) TriggerShowNoAds();
}

void FreeRewardsButtonFlipper::TriggerShowNoAds() {
  if (isNoAdsState || turning.IsPlaying() || !Popup::Exists("UpsellNoAdsPopup")) return;
  secondsLeft = 10;
  Flip(true);
}

void FreeRewardsButtonFlipper::Flip(bool toNoAds) {
  constexpr float half = 0.4f;  // seconds
  isNoAdsState = toNoAds;
  lastShown = Clock::Real();
  Node *hides = toNoAds ? freeRewardsIcon : noAdsIcon, *comes = toNoAds ? noAdsIcon : freeRewardsIcon;
  comes->SetTurn(90);
  comes->SetActive(true);
  turning = Tween::Sequence(this)
                .Append(Tween::Turn(hides, 90, half).Eased(Ease::InBack))
                .Append(Tween::Turn(comes, 0, half).Eased(Ease::OutBack))
                .OnComplete({this, [hides = Ref<Node>(hides)] { hides->SetActive(false); }});
}

void FreeRewardsButtonFlipper::ForceResetToFreeRewards() {
  turning.Kill();
  isNoAdsState = false;
  freeRewardsIcon->SetTurn(0);
  freeRewardsIcon->SetActive(true);
  noAdsIcon->SetActive(false);
}

void FreeRewardsButtonFlipper::OnButtonClick() {
  if (!isNoAdsState) return node->Need<RewardsButton>()->OnClick();
  auto* offer = PopupManager::Instance().Open<UnlockOfferPopup>("UpsellNoAdsPopup");
  if (!offer) return;
  isNoAdsPopupOpen = true;
  offer->SetInfo({.source = "ingame", .onAfterClose = {this, &FreeRewardsButtonFlipper::OnNoAdsPopupClose}});
  offer->Show();
}

void FreeRewardsButtonFlipper::OnNoAdsPopupClose() { isNoAdsPopupOpen = false; }

}  // namespace vym
