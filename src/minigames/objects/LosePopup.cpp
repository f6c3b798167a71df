/*
 * Presents the end of a level, won or lost, and leads on to the reward, another life, a restart,
 * the next level or the way out. SetInfo copies the outcome from the game, and the buttons work
 * from that copy and the game's LevelResult. isClaimed closes the ways to a second reward, while
 * isFlying holds back leaving until the coins have arrived. Videos and downloads answer later
 * through callbacks, so what was checked at the tap may need checking again.
 */
#include "minigames/objects/LosePopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/ObjectGameEvents.h"
#include "browse/home/HUDManager.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "minigames/levels/DownloadProgressPopup.h"
#include "minigames/objects/ObjectGamePopup.h"
#include "rewards/gifts/GiftTag.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void LosePopup::Describe(Description<LosePopup, Popup>& it) {
  it.Fields(FIELD(onWin), FIELD(onLoss), FIELD(getLifeButton), FIELD(getRewardsPanel), FIELD(restartPanel),
            FIELD(CompletePanel), FIELD(scoreText), FIELD(rewards), FIELD(rewards2x), FIELD(finalReward),
            FIELD(stdImage), FIELD(ground))
      .Operations(OPERATION(OnClaimTap), OPERATION(OnClaim2X), OPERATION(OnGetLifeTap),
                  OPERATION(OnRestartTap), OPERATION(OnNextTap), OPERATION(OnCloseTap));
}
REGISTER(LosePopup);

void LosePopup::Open(ObjectUIManager* game) {
  auto* result = PopupManager::Instance().Open<LosePopup>(std::string(game->Game().popups) + "LosePopup");
  if (!result) return;
  result->SetInfo(game);
  result->Show();
  // Comes after SetInfo, since Tell reads the manager, play and isWon that are set there.
  result->Tell("shown", "");
}

void LosePopup::SetInfo(ObjectUIManager* game) {
  manager = game;
  play = manager->Play();
  isWon = manager->IsWon();
  for (const auto& one : onWin) one->SetActive(isWon);
  for (const auto& one : onLoss) one->SetActive(!isWon);
  getLifeButton->SetActive(!isWon);

  const PerLevelData& level = manager->LevelData();
  // The popup is opened under a name that depends on the game, and stdImage, ground and scoreText
  // may be left out of it; the other parts are used without asking.
  if (stdImage) {
    stdImage->SetInfo(level.GetSprite(level.spriteA), manager->FoundPositions(), STDSpot::STATE::FOUND);
  }
  if (ground) ground->SetSprite(level.GetSprite("UNSOLVED"));
  if (scoreText) scoreText->SetText(fmt::format("{} / {}", play.found, manager->TotalCount()));
  for (const auto& tag : rewards) tag->Show(manager->Result().Paid());
  // Twice only works out the doubled amounts for display; nothing is doubled until a video has
  // been watched.
  for (const auto& tag : rewards2x) tag->Show(manager->Result().Twice());
  // What was found decides here, not the win: a lost level with one find still offers its reward.
  SetUI(play.found > 0 ? getRewardsPanel : restartPanel);
  SoundManager::Play(isWon ? "Win" : "Lose");
  // So that the next one is there when it is wanted.
  AssetBundleManager& levels = Game().levels();
  levels.LoadLevelDataFromBundle(levels.After(play.level), {});
}

void LosePopup::SetUI(Node* panel) {
  for (const auto& one : {getRewardsPanel, restartPanel, CompletePanel}) one->SetActive(one == panel);
}

void LosePopup::Enabled() {
  HUDManager::OnHudBack->AddOnce({this, &LosePopup::OnHudBack});
  // The flight may not have reported back while the popup was disabled. Without this, isFlying
  // would stay set and Leave would keep refusing.
  if (isFlying) OnClaimed();  // the store came between
}
void LosePopup::Disabled() { HUDManager::OnHudBack->Remove({this, &LosePopup::OnHudBack}); }

// --- The coins

void LosePopup::OnClaimTap() {
  if (!isClaimed) ClaimRewards(rewards, "claim");
}

void LosePopup::OnClaim2X() {
  if (isClaimed || !GameConstants::isNetConnected(Game().name)) return;
  EventContext::CacheJustPlayedMiniGameForAds(play.level);
  VymAdHelper::ShowRewardedVideo(DoublingAd(), "", {this, &LosePopup::OnDoubled});
}

void LosePopup::OnDoubled(AdResult watched) {
  // isClaimed is asked again because the plain claim may have gone through since the video was
  // requested.
  if (watched != AdResult::Rewarded || isClaimed) return;
  // Doubling comes before the claim, which reads the amounts from the result: 30 coins are shown
  // and flown as 60.
  manager->Result().Double();
  ClaimRewards(rewards2x, Game().isGuest ? "multiplier" : "claim2x");
  ObjectUIManager::TellVideo(DoublingAd(), play, manager->Result().Paid());
}

void LosePopup::ClaimRewards(const std::vector<Ref<GiftTag>>& from, const std::string& button) {
  // Set before anything starts to fly, so another tap on either claim button does nothing.
  isClaimed = isFlying = true;
  finalReward->Show(manager->Result().Paid());
  EventContext::CacheJustPlayedMiniGameForAds(play.level);
  // Both flights start from the first tag in the list that is visible at this moment.
  Node* start =
      (*std::ranges::find_if(from, [](const auto& tag) { return tag->node->IsActiveInTree(); }))->node;
  LevelResult& result = manager->Result();
  // Only the coin flight has a callback, so it is the one that ends isFlying and brings up the
  // last panel.
  CoinFlyAnimation::StartAnimation({result.Amount(Reward::Type::COIN)}, start, {this, &LosePopup::OnClaimed});
  CoinFlyAnimation::StartAnimation({result.Amount(Reward::Type::DIAMOND), Reward::Type::DIAMOND}, start);
  result.Land();
  Tell("tap", button);
}

void LosePopup::OnClaimed() {
  isFlying = false;
  getLifeButton->SetActive(false);
  SetUI(CompletePanel);
}

// --- The same level once more

void LosePopup::OnGetLifeTap() {
  // Once the reward is claimed the level is settled, and no life can reopen it.
  if (isClaimed || !IsOnlineFor("get_more_lives")) return;
  EventContext::CacheJustPlayedMiniGameForAds(play.level);
  VymAdHelper::ShowRewardedVideo(Game().ads.life, "", {this, &LosePopup::OnLifeBought});
}

void LosePopup::OnLifeBought(AdResult watched) {
  if (watched != AdResult::Rewarded || isClaimed) return;
  manager->OnGotLife();
  CloseThis("get_more_lives");
  ObjectUIManager::TellVideo(Game().ads.life, play);
}

void LosePopup::OnRestartTap() {
  if (!IsOnlineFor("restart")) return;
  // Closing reports the amounts of the level that has ended, so it goes before the game starts
  // afresh.
  CloseThis("restart");
  manager->OnRestart();
}

// --- The next level

void LosePopup::OnNextTap() {
  if (!IsOnlineFor("next")) return;
  // The level to load is the game's currentLevel, while play goes on describing the one just
  // ended.
  DownloadProgressPopup::Load(Game().levels(), Game().currentLevel, {this, &LosePopup::EnterGame});
}

void LosePopup::EnterGame(Level next) {
  EventContext::CacheJustPlayedMiniGameForAds(play.level);
  VymAdHelper::CheckForInterstitial("", isWon ? Game().ads.nextWon : Game().ads.nextLost, "next_minigame",
                                    {this, [this, next] { Next(next); }});
}

void LosePopup::Next(Level next) {
  // As with a restart, the old result is reported before InitLevel begins another level.
  CloseThis("next");
  manager->InitLevel(std::move(next), isWon ? "win_next" : "lose_next");
}

// --- The way out

void LosePopup::Leave(const std::string& button) {
  if (isFlying) return;
  bool isGuest = Game().isGuest;
  // In a guest game the first tap on the way out claims an open reward and stays. With "close" as
  // the button, the claim is told as "close" and the tap that then leaves as "next_close".
  if (isGuest && !isClaimed && play.found > 0) return ClaimRewards(rewards, button);
  std::string told = isGuest && isClaimed ? "next_" + button : button;
  CloseThis(told);
  auto* game = PopupManager::Instance().GetPopupOfType<ObjectGamePopup>();
  if (!game) return;
  // Other games close at once; only a guest game checks for an interstitial first, and its popup
  // closes in the callback.
  if (!isGuest) return game->CloseSilently();
  VymAdHelper::CheckForInterstitial("", isWon ? Game().ads.leaveWon : Game().ads.leaveLost, told,
                                    {game, &ObjectGamePopup::CloseSilently});
}

void LosePopup::CloseThis(const std::string& button) {
  EventContext::CacheJustPlayedMiniGameForAds(play.level);
  Popup::Close();
  Tell("tap", button);
}

bool LosePopup::IsOnlineFor(const std::string& button) const {
  return GameConstants::isNetConnected(Game().source + ("_" + button));
}

void LosePopup::Tell(const std::string& action, const std::string& button) const {
  const LevelResult& result = manager->Result();
  // Showing the popup or buying a life reports 0 coins and diamonds, so that one level's earnings
  // are not counted twice.
  bool isOver = action != "shown" && button != "get_more_lives";  // else its next end tells them all
  ObjectGameEvents::Minigame_complete_Screen(action, button, isWon, play,
                                             isOver ? result.Amount(Reward::Type::COIN) : 0,
                                             isOver ? result.Amount(Reward::Type::DIAMOND) : 0);
}

}  // namespace vym
