#include "rewards/gifts/RedeemRewardsPopup.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/events/GiftEvents.h"
#include "analytics/events/RewardEvents.h"
#include "browse/home/HUDManager.h"
#include "engine/template/Describe.h"
#include "rewards/gifts/GiftTag.h"
#include "rewards/gifts/RedeemPopup.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using enum Reward::Type;

void RedeemRewardsPopup::Describe(Description<RedeemRewardsPopup, GiftPopup>& it) {
  it.Fields(FIELD(won), FIELD(single), FIELD(doubled)).Operations(OPERATION(OnClaim), OPERATION(OnClaim2X));
}
REGISTER(RedeemRewardsPopup);

static constexpr const char* claimed = "Reward_claimed_successfully";

void RedeemRewardsPopup::SetInfo(const std::vector<Reward>& brings) {
  for (const Reward& reward : brings) {
    if (reward.type == COIN || reward.type == MOVE) rewards.push_back({reward.Amount, reward.type});
  }
  winnings.Win(rewards);
  std::vector<Price> twice = rewards;
  for (Price& reward : twice) reward.amount *= 2;
  won->Show(rewards);
  single->Show(rewards);
  doubled->Show(twice);
  GiftEvents::redeem_reward_popup("shown", 0, Currency(), "", claimed);
}

void RedeemRewardsPopup::Enabled() {
  GiftPopup::Enabled();
  HUDManager::OnHudBack->AddOnce({this, &RedeemRewardsPopup::OnHudBack});
}

void RedeemRewardsPopup::Disabled() {
  HUDManager::OnHudBack->Remove({this, &RedeemRewardsPopup::OnHudBack});
  GiftPopup::Disabled();
}

int RedeemRewardsPopup::AmountOf(Reward::Type currency) const {
  auto found = std::ranges::find(rewards, currency, &Price::currency);
  return found == rewards.end() ? 0 : found->amount;
}

Reward::Type RedeemRewardsPopup::Currency() const {
  return AmountOf(COIN) && AmountOf(MOVE) ? COINS_MOVES : AmountOf(COIN) ? COIN : MOVE;
}

void RedeemRewardsPopup::OnClaim() {
  if (IsCollected()) return;
  Collect(won->node);
  TellClaim();
}

void RedeemRewardsPopup::Close() {
  if (!IsCollected()) TellClaim();
  End();
}

void RedeemRewardsPopup::OnClaim2X() {
  if (IsCollected() || !G::isNetConnected("redeem_code")) return;
  VymAdHelper::ShowRewardedVideo(G::RW_REDEEM_CODE_2X, "", {this, &RedeemRewardsPopup::OnRewardVideoWatched});
}

void RedeemRewardsPopup::OnRewardVideoWatched(AdResult result) {
  if (result != AdResult::Rewarded || IsCollected()) return;
  winnings.Double();
  Collect(won->node);
  TellClaim();
}

// The code has done its work, and the screen for it too.
void RedeemRewardsPopup::End() {
  auto* redeem = PopupManager::Instance().GetPopupOfType<RedeemPopup>();
  if (redeem && IsCollected()) redeem->Close();
  GiftPopup::End();
}

// --- Events

void RedeemRewardsPopup::TellClaim() const {
  static const std::map<Reward::Type, const char*> names = {
      {COIN, "coins"}, {MOVE, "moves"}, {COINS_MOVES, "coins_moves"}};
  bool twice = winnings.IsDoubled();
  int coins = AmountOf(COIN) * (twice ? 2 : 1), moves = AmountOf(MOVE) * (twice ? 2 : 1);
  RewardEvents::Unlocked what{.action = !twice                            ? "claim"
                                        : VymAdHelper::isRVInterstitial() ? "rv_to_interstitials"
                                                                          : "video",
                              .minigame = "redeem_code",
                              .type = twice ? G::RW_REDEEM_CODE_2X : names.at(Currency()),
                              .coins = coins,
                              .moves = moves};
  RewardEvents::RewardsUnlockItemEvents(what, Currency());
  if (twice) RewardEvents::RewardsUnlockItemAttemptEvents(what, names.at(Currency()));
  GiftEvents::redeem_reward_popup("tap", coins ? coins : moves, Currency(), twice ? "claim2x" : "claim",
                                  claimed);
}

}  // namespace vym
