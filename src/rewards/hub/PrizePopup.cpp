#include "rewards/hub/PrizePopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/RewardEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Button.h"
#include "rewards/Timer.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

void PrizePopup::Describe(Description<PrizePopup, MiniGamePopup>& it) {
  it.Fields(FIELD(tapPanel), FIELD(claimPanel), FIELD(resultPanel), FIELD(playAgainButton), FIELD(won),
            FIELD(single), FIELD(doubled), FIELD(timer))
      .Operations(OPERATION(OnClaim), OPERATION(OnClaim2X), OPERATION(OnPlayAgain), OPERATION(OnNext));
}

void PrizePopup::SetInfo(const RewardGame& its, Action onClose) {
  MiniGamePopup::SetInfo(its, std::move(onClose));
  SetState(game->IsReady() ? State::READY : State::PLAY_AGAIN);
}

void PrizePopup::Show() {
  MiniGamePopup::Show();
  TellGameplay("show");
  RewardEvents::TriggerMiniGameStartEvents(game->minigame, 1);
}

// Who looked into the store before the prize was shown, or while it flew, goes on from there.
void PrizePopup::Enabled() {
  MiniGamePopup::Enabled();
  if (state == State::READY && !claimed) ShowClaim();
  if (state == State::CLAIM && claimed) AfterClaim();
}

// Whoever leaves sees in the counters what they have won.
void PrizePopup::Disabled() {
  winnings.Land();
  MiniGamePopup::Disabled();
}

void PrizePopup::SetState(State next) {
  state = next;
  bool rests = state == State::PLAY_AGAIN || state == State::NEXT;
  tapPanel->SetActive(state == State::READY);
  claimPanel->SetActive(state == State::CLAIM);
  resultPanel->SetActive(rests);
  playAgainButton->SetActive(state == State::PLAY_AGAIN);
  timer->onTimerUpdate.Remove({this, &PrizePopup::OnTimerComplete});
  ShowState(state);
  if (state == State::READY) return BeginRound();
  if (state == State::CLAIM) return TellInterim("shown");
  timer->SetTimer(game->ReadyAt());
  timer->onTimerUpdate.Add({this, &PrizePopup::OnTimerComplete});
}

void PrizePopup::OnTimerComplete() {
  playedAgain = false;
  TellReady("time_complete");
  SetState(State::READY);
}

// --- A prize

void PrizePopup::BeganToPlay() {
  tapPanel->SetActive(false);
  TellRound("start");
}

void PrizePopup::Win(const Price& brought, float untilShown) {
  prize = brought;
  claimed = false;
  game->Rest();
  winnings.Win({prize});
  Price twice{prize.amount * 2, prize.currency};
  won->Show(prize);
  single->Show(prize);
  doubled->Show(twice);
  doubled->node->GetAbove<Button>()->node->SetActive(prize.amount > 0);  // no video for twice nothing
  TellRound("complete");
  untilShown > 0 ? void(After(untilShown, {this, &PrizePopup::ShowClaim})) : ShowClaim();
}

void PrizePopup::OnClaim() {
  if (claimed) return;
  EndClaim(single->node);
  TellInterim("tap", "claim");
}

void PrizePopup::OnClaim2X() {
  if (claimed) return;
  if (GameConstants::isNetConnected(game->Name())) {
    VymAdHelper::ShowRewardedVideo(game->ads.twice, "", {this, &PrizePopup::OnDoubled});
  }
  TellInterim("tap", "claim_video");
}

void PrizePopup::OnDoubled(AdResult result) {
  if (result != AdResult::Rewarded || claimed) return;
  winnings.Double();
  EndClaim(doubled->node);
}

// Icons fly, and the counters add up what was paid before.
void PrizePopup::EndClaim(Node* from) {
  TellClaimed();
  CoinFlyAnimation::StartAnimation(prize, from);
  winnings.Land();
  After(1.5, {this, &PrizePopup::AfterClaim});
}

void PrizePopup::AfterClaim() { SetState(playedAgain ? State::NEXT : State::PLAY_AGAIN); }

// --- What a rest is ended with

void PrizePopup::OnPlayAgain() {
  if (GameConstants::isNetConnected(game->Name())) {
    VymAdHelper::ShowRewardedVideo(game->ads.again, "", {this, &PrizePopup::OnAgain});
  }
  TellInterim("tap", "play_again");
}

void PrizePopup::OnAgain(AdResult result) {
  if (result != AdResult::Rewarded || state != State::PLAY_AGAIN) return;
  game->EndRest();
  GameData::Save(true);
  playedAgain = game->restsInHub;  // what never rests there can be played on and on
  game->TellVideo(game->ads.again, Reward::Type::NONE, Level());
  TellReady("play_again");
  SetState(State::READY);
}

// --- The way out

void PrizePopup::OnNext() {
  TellInterim("tap", "next");
  VymAdHelper::CheckForInterstitial("", game->ads.next, std::string("next_") + game->minigame,
                                    {this, &PrizePopup::GoOn});
}

void PrizePopup::Leave(const std::string& button) {
  if (state == State::READY) {
    TellGameplay("tap", button, "abondon");
  } else {
    TellInterim("tap", button);
  }
  if (!claimed) TellClaimed();
  End();
}

// --- Events

void PrizePopup::TellGameplay(const std::string& action, const std::string& button,
                              const std::string& status) {
  RewardEvents::Minigame_gameplay_Screen(action, game->minigame, button, status);
}
void PrizePopup::TellInterim(const std::string& action, const std::string& button) {
  RewardEvents::Minigame_interim_Screen(action, game->minigame, button);
}

void PrizePopup::TellRound(const std::string& status) { TellGameplay("tap", PlayButton(), status); }

void PrizePopup::TellClaimed() {
  claimed = true;
  Price paid{prize.amount * (winnings.IsDoubled() ? 2 : 1), prize.currency};
  game->LastPrize() = paid;
  if (winnings.IsDoubled()) return game->TellVideo(game->ads.twice, paid.currency, Level());
  bool coins = paid.currency == Reward::Type::COIN;
  RewardEvents::RewardsUnlockItemEvents({.action = "claim",
                                         .minigame = game->minigame,
                                         .type = coins ? "coins" : "moves",
                                         .coins = coins ? paid.amount : 0,
                                         .moves = coins ? 0 : paid.amount,
                                         .level = Level()},
                                        paid.currency);
}

}  // namespace vym
