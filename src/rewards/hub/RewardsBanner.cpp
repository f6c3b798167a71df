#include "rewards/hub/RewardsBanner.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/RewardEvents.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Button.h"
#include "rewards/Timer.h"
#include "rewards/entries/FloaterButtonController.h"
#include "rewards/hub/MiniGamePopup.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void RewardsBanner::Describe(Description<RewardsBanner, Component>& it) {
  it.Fields(FIELD(playPanel), FIELD(playAgainPanel), FIELD(timer))
      .Operations(OPERATION(OnTap), OPERATION(OnPlayAgain));
}
REGISTER(RewardsBanner);

void RewardsBanner::SetInfo(const RewardGame& its) {
  game = &its;
  if (timer) timer->onTimerUpdate.Add({this, &RewardsBanner::UpdateUI});
  UpdateUI();
}

void RewardsBanner::UpdateUI() {
  if (!game->restsInHub) {
    game->EndRest();
    RewardEvents::Minigame_timer_POP(game->minigame, GameConstants::CurrentPopCoinID + 1, "free_reward_list");
  }
  ready = game->IsReady();
  node->Need<Button>()->SetInteractable(ready);
  if (playPanel) playPanel->SetActive(ready);
  if (playAgainPanel) playAgainPanel->SetActive(!ready);
  if (!ready) timer->SetTimer(game->ReadyAt());
}

// One tap opens no second game above the first. A game that rests has a button of its own for its video.
void RewardsBanner::OnTap() {
  if (!ready || PopupManager::Instance().GetPopupOfType<MiniGamePopup>()) return;
  if (game->needsNetwork && !GameConstants::isNetConnected(game->banner)) return;
  ShowPopup();
}

void RewardsBanner::ShowPopup() {
  auto* popup = PopupManager::Instance().Open<MiniGamePopup>(game->popup);
  if (!popup) return;
  popup->SetInfo(*game, {this, &RewardsBanner::UpdateUI});
  popup->Show();
  TellPlayed();
}

void RewardsBanner::TellPlayed() const {
  EventContext::UpdateCachedMiniGameValues();
  RewardEvents::FTUERewardsShown(game->minigame);
  bool isCode = game->type == RewardGame::Type::REDEEM;
  RewardEvents::FreeRewardList("tap", isCode ? game->minigame : "play", game->minigame);
  FloaterButtonController::ShouldUpdateFloater = true;
}

void RewardsBanner::OnPlayAgain() {
  if (PopupManager::Instance().GetPopupOfType<MiniGamePopup>()) return;
  if (!GameConstants::isNetConnected(game->banner)) return;
  VymAdHelper::ShowRewardedVideo(game->ads.skip, "", {this, &RewardsBanner::OnSkipped});
  RewardEvents::FreeRewardList("tap", "play_again_timer_reset_video", game->minigame);
}

void RewardsBanner::OnSkipped(AdResult result) {
  if (result != AdResult::Rewarded) return;
  game->EndRest();
  GameData::Save(true);
  UpdateUI();
  game->TellVideo(game->ads.skip, Reward::Type::NONE);
}

}  // namespace vym
