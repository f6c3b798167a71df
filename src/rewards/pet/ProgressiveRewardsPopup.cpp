#include "rewards/pet/ProgressiveRewardsPopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/PetEvents.h"
#include "economy/store/StoreUI.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Slider.h"
#include "rewards/pet/PetFigure.h"
#include "rewards/pet/PetJar.h"
#include "state/GameConstants.h"
#include "ui/MathUtil.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ProgressiveRewardsPopup::Describe(Description<ProgressiveRewardsPopup, PetPopup>& it) {
  it.Fields(FIELD(winContent), FIELD(infoContent), FIELD(winGround), FIELD(fullPet), FIELD(won),
            FIELD(single), FIELD(doubled), FIELD(title), FIELD(coins), FIELD(infoText), FIELD(progress))
      .Operations(OPERATION(OnClaim), OPERATION(OnClaim2X), OPERATION(OpenStore), OPERATION(ClosePopup));
}
REGISTER(ProgressiveRewardsPopup);

void ProgressiveRewardsPopup::Fill() {
  reward = PetJar::Claimable();
  percent = PetJar::Percent();
  bool full = reward > 0;
  winContent->SetActive(full);
  winGround->SetActive(full);
  infoContent->SetActive(!full);
  if (full) {
    pet = fullPet;
    won->Show({reward});
    single->Show({reward});
    doubled->Show({reward * 2});
  } else {
    ShowJar();
  }
  pet->Show(percent);
  Tell("shown", reward);
}

void ProgressiveRewardsPopup::ShowJar() {
  std::string milestone = MathUtil::FormatNumber(G::progressiveCoinsMilestone);
  titleIndex = (titleIndex + 1) % 2;
  title->SetText(TextLocalization::Get(fmt::format("prize_title_{}", titleIndex + 1)));
  coins->SetText(
      fmt::format("<color=berry>{}</color> / {}", MathUtil::FormatNumber(PetJar::Coins()), milestone));
  progress->SetValue(float(percent) / 100);
  LocalizeConstants::SetDescription(infoText, LocalizeConstants::Filled("prize_info", milestone));
}

// --- The coins

void ProgressiveRewardsPopup::OnClaim() {
  if (collected) return;
  ClaimAmount(1);
  Tell("tap", reward, "claim");
  PetEvents::ProgressiveRewardsUnlockEvents("claim", "unlock_item", reward);
}

void ProgressiveRewardsPopup::OnClaim2X() {
  if (collected) return;
  VymAdHelper::ShowRewardedVideo(G::PROGRESSIVE_REWARD, "progressive_reward",
                                 {this, &ProgressiveRewardsPopup::OnVideoOver});
  Tell("tap", reward * 2, "claim2x");
}

void ProgressiveRewardsPopup::OnVideoOver(AdResult result) {
  if (result != AdResult::Rewarded || collected) return;
  ClaimAmount(2);
  PetEvents::ProgressiveRewardsUnlockEvents("video", "unlock_item_attempt", reward * 2);
  PetEvents::ProgressiveRewardsUnlockEvents("video", "unlock_item", reward * 2);
}

// Out of the jar and into the wallet in one save. The doubled part was never in the jar.
void ProgressiveRewardsPopup::ClaimAmount(int times) {
  collected = true;
  PetJar::Take(reward);
  winnings.Win({{reward * times}});
  won->Show({reward * times});
  VymAdHelper::CheckForInterstitial("", G::INT_PIGGY_CLAIM, "progress_reward_claim",
                                    {this, &ProgressiveRewardsPopup::OnAdOver});
}

void ProgressiveRewardsPopup::OnAdOver() {
  CoinFlyAnimation::StartAnimation({reward}, pet->node);
  winnings.Land();
  pet->FillJar(PetJar::Percent());
  pet->Play({"Thanks", "Waiting"});
  Tween::Call(this, 2.4f, {this, &ProgressiveRewardsPopup::CloseThis});
}

// --- The way out

void ProgressiveRewardsPopup::HandlePopupClose(const std::string& reason) {
  if (reward == 0 || collected) {
    CloseThis();
    return Tell("tap", reward, reason);
  }
  ClaimAmount(1);
  Tell("tap", reward, reason + "_claim");
  PetEvents::ProgressiveRewardsUnlockEvents("claim", "unlock_item", reward);
}

void ProgressiveRewardsPopup::OpenStore() { StoreUI::Open(Reward::Type::COIN, "progressive_reward"); }

void ProgressiveRewardsPopup::Tell(const std::string& action, int amount, const std::string& button) const {
  PetEvents::ProgressiveRewardsEvents(action, percent, amount, reward > 0 ? "complete" : "not_complete",
                                      button);
}

}  // namespace vym
