/*
 * Shows how a level ended and leads on from there: to the coins, another life, a restart, the next
 * level or out. The manager's result holds the coins, while this popup keeps its own copy of the
 * play and of who won. Claiming sets two flags: one bars a second claim for good, the other bars
 * leaving until the coins have landed. Buttons that need a video or an interstitial go on in a
 * callback, which may come much later.
 */
#include "minigames/differences/STDLosePopup.h"

#include "analytics/VymFirebaseConstants.h"
#include "browse/home/HUDManager.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "minigames/differences/SpotTheDifferencePopup.h"
#include "minigames/levels/DownloadProgressPopup.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using Events = VymFirebaseConstants;
using G = GameConstants;

void STDLosePopup::Describe(Description<STDLosePopup, Popup>& it) {
  it.Fields(FIELD(onWin), FIELD(onLoss), FIELD(getLifeButton), FIELD(getRewardsPanel), FIELD(restartPanel),
            FIELD(CompletePanel), FIELD(scoreText), FIELD(rewards), FIELD(rewards2x), FIELD(finalReward),
            FIELD(stdImage), FIELD(coinFlyAnimation))
      .Operations(OPERATION(OnClaimTap), OPERATION(OnClaim2X), OPERATION(OnGetLifeTap),
                  OPERATION(OnRestartTap), OPERATION(OnNextTap), OPERATION(OnCloseTap));
}
REGISTER(STDLosePopup);

void STDLosePopup::Open(STDUIManager* manager) {
  auto* result = PopupManager::Instance().Open<STDLosePopup>("STDLosePopup");
  if (!result) return;
  result->SetInfo(manager);
  result->Show();
  result->Tell("shown", "");
}

void STDLosePopup::SetInfo(STDUIManager* manager) {
  stdUIManager = manager;
  play = manager->Play();
  // Kept as a copy, since the manager's answer changes as soon as it begins another level or gives
  // a life.
  isWon = manager->IsWon();
  for (const auto& one : onWin) one->SetActive(isWon);
  for (const auto& one : onLoss) one->SetActive(!isWon);
  getLifeButton->SetActive(!isWon);

  const PerLevelData& level = manager->LevelData();
  stdImage->SetInfo(level.GetSprite(level.spriteA), manager->FoundPositions(), STDSpot::STATE::FOUND);
  scoreText->Need<Label>()->SetText(fmt::format("{} / {}", play.found, level.diffPositions.size()));
  rewards->Show({Coins(), Reward::Type::COIN});
  for (const auto& twice : rewards2x) twice->Show({Coins() * 2, Reward::Type::COIN});
  // A lost level with even one find still offers its coins; with none there is only the restart.
  SetUI(play.found > 0 ? getRewardsPanel : restartPanel);
  SoundManager::Play(isWon ? "Win" : "Lose");
  // So that the next one is there when it is wanted.
  AssetBundleManager& levels = AssetBundleManager::SpotTheDifference();
  // Nobody waits for this load, so it gets empty callbacks.
  levels.LoadLevelDataFromBundle(levels.After(play.level), {});
}

void STDLosePopup::SetUI(Node* panel) {
  for (const auto& one : {getRewardsPanel, restartPanel, CompletePanel}) one->SetActive(one == panel);
}

void STDLosePopup::Enabled() {
  HUDManager::OnHudBack->AddOnce({this, &STDLosePopup::OnHudBack});
  // If the popup was hidden while coins flew, their end is made up for here, or isFlying could
  // stay set and bar the way out.
  if (isFlying) OnClaimed();  // the store came between
}
void STDLosePopup::Disabled() { HUDManager::OnHudBack->Remove({this, &STDLosePopup::OnHudBack}); }

// --- The coins

void STDLosePopup::OnClaimTap() {
  if (!isClaimed) ClaimRewards(rewards->node, "claim");
}

void STDLosePopup::OnClaim2X() {
  // The coins can still be claimed while the video is on its way, so OnDoubled asks this again.
  if (isClaimed) return;
  Events::CacheJustPlayedMiniGameForAds(play.level);
  VymAdHelper::ShowRewardedVideo(isWon ? G::RW_STD_CLAIM_2X_WIN : G::RW_STD_CLAIM_2X_LOSE, "",
                                 {this, &STDLosePopup::OnDoubled});
}

void STDLosePopup::OnDoubled(AdResult watched) {
  if (watched != AdResult::Rewarded || isClaimed) return;
  // Doubled before the claim, because ClaimRewards reads Coins() for the final price.
  stdUIManager->Result().Double();
  // The list must hold the winner's tag first and the loser's second; the coins fly from the one
  // that is seen.
  ClaimRewards(rewards2x[isWon ? 0 : 1]->node, "claim2x");
  STDUIManager::TellVideo(isWon ? G::RW_STD_CLAIM_2X_WIN : G::RW_STD_CLAIM_2X_LOSE, play, Coins());
}

void STDLosePopup::ClaimRewards(Node* from, const std::string& button) {
  // Both are set before the animation starts, as its end clears isFlying. isClaimed stays true as
  // long as this popup lives on.
  isClaimed = isFlying = true;
  finalReward->Show({Coins(), Reward::Type::COIN});
  Events::CacheJustPlayedMiniGameForAds(play.level);
  coinFlyAnimation->StartAnimation(from, node, {this, &STDLosePopup::OnClaimed});
  stdUIManager->Result().Land();
  Tell("tap", button);
}

void STDLosePopup::OnClaimed() {
  // Can run twice, from the animation and from Enabled; the second time changes nothing.
  isFlying = false;
  getLifeButton->SetActive(false);
  SetUI(CompletePanel);
}

// --- The same level once more

void STDLosePopup::OnGetLifeTap() {
  if (isClaimed) return;
  Events::CacheJustPlayedMiniGameForAds(play.level);
  VymAdHelper::ShowRewardedVideo(G::RW_STD_GET_LIFE, "", {this, &STDLosePopup::OnLifeBought});
}

void STDLosePopup::OnLifeBought(AdResult watched) {
  // A video broken off gives no life, and neither does one that ends after the coins were claimed.
  if (watched != AdResult::Rewarded || isClaimed) return;
  stdUIManager->OnGotLife();
  CloseThis("get_more_lives");
  STDUIManager::TellVideo(G::RW_STD_GET_LIFE, play);
}

void STDLosePopup::OnRestartTap() {
  if (!G::isNetConnected("std_restart")) return;
  // Closed before the restart: closing reports Coins() from the manager's result, which InitLevel
  // empties.
  CloseThis("restart");
  stdUIManager->OnRestart();
}

// --- The next level

void STDLosePopup::OnNextTap() {
  if (!G::isNetConnected("std_next")) return;
  DownloadProgressPopup::Load(AssetBundleManager::SpotTheDifference(), G::MinigameSTDCurrentLevel,
                              {this, &STDLosePopup::EnterGame});
}

void STDLosePopup::EnterGame(Level next) {
  Events::CacheJustPlayedMiniGameForAds(play.level);
  Events::INT_ButtonName = "next_minigame";
  // The loaded level travels inside the callback, so it is at hand whenever the interstitial check
  // lets the game go on.
  VymAdHelper::CheckForInterstitial("", isWon ? G::INT_STD_WIN_NEXT : G::INT_STD_LOSE_NEXT,
                                    {this, [this, next] { Next(next); }});
}

void STDLosePopup::Next(Level next) {
  CloseThis("next");
  stdUIManager->InitLevel(std::move(next), isWon ? "win_next" : "lose_next");
}

// --- The way out

void STDLosePopup::Leave(const std::string& button) {
  // While coins fly neither close nor back does anything; OnClaimed opens the way again.
  if (isFlying) return;
  CloseThis(button);
  // The game beneath goes too, by the way that asks no question.
  if (auto* game = PopupManager::Instance().GetPopupOfType<SpotTheDifferencePopup>()) game->CloseSilently();
}

void STDLosePopup::CloseThis(const std::string& button) {
  // Calling plain Close() here would lead through Leave back to this method.
  Popup::Close();
  Tell("tap", button);
}

void STDLosePopup::Tell(const std::string& action, const std::string& button) const {
  // The opening reports no coins; each tap reports what the result holds at that moment.
  Events::Minigame_complete_Screen(action, button, isWon, play, action == "shown" ? 0 : Coins());
}

}  // namespace vym
