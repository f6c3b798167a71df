#include "rewards/streak/RelayRewardsPopup.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/events/RewardEvents.h"
#include "analytics/events/app/AdEvents.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "rewards/Timer.h"
#include "rewards/streak/RelayRewardsSlotUI.h"
#include "state/GameConstants.h"
#include "ui/popups/CurrencyRewardPopup_V2.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using Slot = RelayRewardsSlotUI::SlotState;

void RelayRewardsPopup::Describe(Description<RelayRewardsPopup, MiniGamePopup>& it) {
  it.Fields(FIELD(slotParent), FIELD(info), FIELD(timerPanel), FIELD(timer));
}
REGISTER(RelayRewardsPopup);

static int AmountIn(const RewardSet& set, Reward::Type type) {
  auto found = std::ranges::find(set.Rewards, type, &Reward::type);
  return found == set.Rewards.end() ? 0 : found->Amount;
}

void RelayRewardsPopup::SetInfo(const RewardGame& its, Action onClose) {
  MiniGamePopup::SetInfo(its, std::move(onClose));
  Template slot = Template::Find("UI/Rewards/TrailSlot");
  for (size_t i = 0; i < game->Data().RewardSets.size(); ++i) {
    slots.push_back(slot.Instantiate(slotParent)->Need<RelayRewardsSlotUI>());
    slots.back()->tapped.Add({this, &RelayRewardsPopup::OnTap});
  }
  BeginPass();
}

void RelayRewardsPopup::BeginPass() {
  timer->onTimerUpdate.Remove({this, &RelayRewardsPopup::OnTimerComplete});
  ShowTimer(false);
  currentReward = 0;
  const std::vector<RewardSet>& sets = game->Data().RewardSets;
  for (size_t i = 0; i < slots.size(); ++i) {
    slots[i]->SetInfo(sets[i], int(i), i == 0 ? Slot::READY : Slot::LOCKED);
  }
}

void RelayRewardsPopup::ShowTimer(bool rests) {
  info->SetActive(!rests);
  timerPanel->SetActive(rests);
}

void RelayRewardsPopup::Show() {
  MiniGamePopup::Show();
  RewardEvents::Minigame_gameplay_Screen("show", game->minigame);
}

void RelayRewardsPopup::Disabled() {
  winnings.Land();
  MiniGamePopup::Disabled();
}

// --- A reward

const char* RelayRewardsPopup::Placement() const {
  using G = GameConstants;
  return currentReward == 0   ? G::RW_RELAY_REWRDS_1
         : currentReward == 1 ? G::RW_RELAY_REWRDS_2
                              : G::RW_RELAY_REWRDS_3;
}

void RelayRewardsPopup::OnTap() {
  if (currentReward == None || !GameConstants::isNetConnected(game->Name())) return;
  VymAdHelper::ShowRewardedVideo(Placement(), "", {this, &RelayRewardsPopup::OnRewardVideoWatched});
}

void RelayRewardsPopup::OnRewardVideoWatched(AdResult result) {
  if (result != AdResult::Rewarded || currentReward == None) return;
  int coins = AmountIn(Current(), Reward::Type::COIN), moves = AmountIn(Current(), Reward::Type::MOVE);
  RewardEvents::Unlocked what{.action = VymAdHelper::isRVInterstitial() ? "rv_to_interstitials" : "video",
                              .minigame = game->minigame,
                              .type = Placement(),
                              .coins = coins,
                              .moves = moves};
  Reward::Type brings = coins && moves ? Reward::Type::COINS_MOVES
                        : moves        ? Reward::Type::MOVE
                                       : Reward::Type::COIN;
  RewardEvents::RewardsUnlockItemEvents(what, brings);
  RewardEvents::RewardsUnlockItemAttemptEvents(what, coins && moves ? "coins_moves"
                                                     : moves        ? "move"
                                                                    : "coin");
  ClaimReward();
}

// Each one starts the rest anew: who is gone after it finds the trail resting.
void RelayRewardsPopup::ClaimReward() {
  std::vector<Price> prizes;
  for (const Reward& reward : Current().Rewards) {
    if (reward.type == Reward::Type::COIN || reward.type == Reward::Type::MOVE) {
      prizes.push_back({reward.Amount, reward.type});
    }
  }
  game->Rest();
  winnings.Win(prizes);
  Ref<RelayRewardsSlotUI> slot = slots[size_t(currentReward)];
  slot->Claim();
  ShowReward(slot);
  if (size_t(currentReward) + 1 < slots.size()) return slots[size_t(++currentReward)]->SetState(Slot::READY);
  currentReward = None;
  ShowTimer(true);
  timer->SetTimer(game->ReadyAt());
  timer->onTimerUpdate.Add({this, &RelayRewardsPopup::OnTimerComplete});
}

void RelayRewardsPopup::ShowReward(Ref<RelayRewardsSlotUI> slot) {
  int coins = AmountIn(Current(), Reward::Type::COIN), moves = AmountIn(Current(), Reward::Type::MOVE);
  auto* popup = PopupManager::Instance().Open<CurrencyRewardPopup_V2>("CurrencyRewardPopup_V2");
  if (!popup) return;
  popup->SetInfo(TextLocalization::Get("awesome_text"), TextLocalization::Get("you_got_2"),
                 {this, &RelayRewardsPopup::OnRewardSeen, slot, coins, moves},
                 TextLocalization::Get("continue"));
  popup->SetRewards(coins, moves);
  popup->Show();
  TellReward("shown", coins, moves, currentReward + 1);
}

void RelayRewardsPopup::TellReward(const std::string& action, int coins, int moves, int number) const {
  AdEvents::TriggerCurrencyRewardsEvents(action, coins, moves, game->minigame, action == "tap" ? "okay" : "",
                                         fmt::format("reward_streak_{}", number));
}

void RelayRewardsPopup::OnRewardSeen(Ref<RelayRewardsSlotUI> slot, int coins, int moves) {
  auto number = std::ranges::find(slots, slot) - slots.begin() + 1;
  TellReward("tap", coins, moves, int(number));
  CoinFlyAnimation::StartAnimation({coins}, slot->node);
  CoinFlyAnimation::StartAnimation({moves, Reward::Type::MOVE}, slot->node);
  winnings.Land();
}

// --- The way out

void RelayRewardsPopup::Leave(const std::string& button) {
  if (currentReward == None) {
    RewardEvents::Minigame_gameplay_Screen("tap", game->minigame, button, "abondon");
  } else {
    RewardEvents::Minigame_interim_Screen("tap", game->minigame, button);
  }
  if (currentReward > 0) game->Rest();
  MiniGamePopup::Close();
}

}  // namespace vym
