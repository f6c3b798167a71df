/*
 * Runs one level at a time over a set of pictures that share the same places. Taps on a picture
 * come in as events, change the play's counts and may decide the level, which stops further taps,
 * ends the result with its coins and opens the result popup a second later. From there the popup
 * calls back for a restart, another life or the next level. InitLevel is the one way into a level,
 * and clears what the last one left behind.
 */
#include "minigames/differences/STDUIManager.h"

#include "analytics/VymFirebaseConstants.h"
#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "minigames/differences/STDHowToPlayPopup.h"
#include "minigames/differences/STDLosePopup.h"
#include "minigames/levels/DownloadProgressPopup.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

using Events = VymFirebaseConstants;
using G = GameConstants;
using STATE = STDSpot::STATE;

void STDUIManager::Describe(Description<STDUIManager, Component>& it) {
  it.Fields(FIELD(sTDImages), FIELD(heartImage), FIELD(lives), FIELD(scorePos), FIELD(trailEffect),
            FIELD(scoreText), FIELD(hintPlay), FIELD(hintCount), FIELD(skipPlay), FIELD(skipCount))
      .Operations(OPERATION(OnHintTap), OPERATION(OnClickSkipButton));
}
REGISTER(STDUIManager);

constexpr int coinsForEach = 10;

void STDUIManager::Created() {
  for (const auto& image : sTDImages) {
    // All pictures report to the same two handlers, so it doesn't matter which one is tapped.
    image->OnObjectFound.Add({this, &STDUIManager::OnFound});
    image->OnObjectNotFound.Add({this, &STDUIManager::OnNotFound});
  }
}

void STDUIManager::InitLevel(Level next, const std::string& status) {
  // A level decided less than a second ago would otherwise still open its result over the new one.
  ending.Stop();
  // Landed before it is overwritten, or the old result would vanish without it.
  result.Land();
  result = {};
  levelData = std::move(next);
  isDecided = false;
  // Level ids count from one, play.level from zero: id 5 is level 4 here.
  play = {.minigame = "spotthedifference", .level = levelData->levelId - 1, .lives = 3, .status = status};
  hasFreeHint = !Contains(G::GetClaimedHintLevels(), play.level);
  for (size_t i = 0; i < sTDImages.size(); ++i) {
    // The first picture shows sprite A, any other sprite B. All get the same places in the same
    // order, so one id means the same difference everywhere.
    const std::string& sprite = i == 0 ? levelData->spriteA : levelData->spriteB;
    sTDImages[i]->SetInfo(levelData->GetSprite(sprite), levelData->diffPositions, STATE::HIDDEN);
  }
  UpdateHUD();
  Tell("shown");
  Events::TriggerMiniGameStartEvents(play.minigame, play.level + 1);
  Events::UpdateCachedMiniGameValues();
}

void STDUIManager::UpdateHUD() {
  // With two lives left, hearts 0 and 1 are bright and heart 2 is faint.
  for (size_t i = 0; i < heartImage.size(); ++i) heartImage[i]->SetAlpha(int(i) < play.lives ? 1 : 0.2f);
  scoreText->Need<Label>()->SetText(fmt::format("{} / {}", play.found, levelData->diffPositions.size()));
  hintCount->SetActive(hasFreeHint);
  hintPlay->SetActive(!hasFreeHint);
  skipCount->SetActive(G::STDFreeSkipAvailable);
  skipPlay->SetActive(!G::STDFreeSkipAvailable);
}

// --- Taps

void STDUIManager::OnFound(int id, Vec2 place) {
  play.status = "in_progress";
  ++play.taps;
  ++play.found;
  for (const auto& image : sTDImages) image->SetFound(id);
  // A mark flies from there to the number of all that were found.
  Tween::KillAll(trailEffect);
  trailEffect->SetActive(true);
  trailEffect->SetWorldPosition(place);
  Tween::MoveWorld(trailEffect, scorePos->WorldPosition(), 1)
      .Delayed(0.1f)
      .OnComplete({this, [this] { trailEffect->SetActive(false); }});
  SoundManager::Play("Shine");
  // Asked after the count went up, so the last find itself decides the level.
  if (IsWon()) Decide();
  UpdateHUD();
  Tell("tap");
}

void STDUIManager::OnNotFound() {
  play.status = "in_progress";
  ++play.taps;
  --play.lives;
  Tween::PunchScale(lives, {0.2f, 0.2f}, 0.7f);
  SoundManager::Play("HitGround");
  if (play.lives <= 0) Decide();
  UpdateHUD();
  Tell("tap");
}

// --- The end of a level

// What it has brought is paid here; its result comes when the last ring is drawn.
void STDUIManager::Decide() {
  isDecided = true;
  for (const auto& image : sTDImages) image->TakeTaps(false);
  // Seven finds make 7 * 10 = 70 coins, whether the level was won or lost.
  result.End({{play.found * coinsForEach, Reward::Type::COIN}}, {this, &STDUIManager::MoveOn});
  // The handle is kept so that InitLevel can call this off.
  ending = After(1, {this, &STDUIManager::SetGameOver});
}

void STDUIManager::MoveOn() {
  G::MinigameSTDCurrentLevel = AssetBundleManager::SpotTheDifference().After(play.level);
}

void STDUIManager::SetGameOver() { STDLosePopup::Open(this); }

std::vector<Vec2> STDUIManager::FoundPositions() const {
  std::vector<Vec2> positions;
  // Ids are indexes into diffPositions. The first picture can speak for all, since OnFound marks
  // every one.
  for (int id : sTDImages[0]->GetList(STATE::FOUND))
    positions.push_back(levelData->diffPositions[size_t(id)]);
  return positions;
}

void STDUIManager::OnGotLife() {
  play.livesRestored = true;
  // From no lives this makes one, so the next miss decides the level again. Finds and hints stay
  // as they were.
  ++play.lives;
  isDecided = false;
  for (const auto& image : sTDImages) image->TakeTaps(true);
  UpdateHUD();
}

void STDUIManager::OnRestart() {
  Events::INT_ButtonName = "restart_minigame";
  Events::UpdateCachedMiniGameValues();
  // InitLevel takes the level by value, so handing it the member that it then overwrites does no
  // harm.
  VymAdHelper::CheckForInterstitial("", G::INT_STD_RESTART,
                                    {this, [this] { InitLevel(levelData, "restart"); }});
}

// --- Hints

void STDUIManager::OnHintTap() {
  if (isDecided) return;
  // Read and used up in one step: the next tap on this level goes to the video.
  bool isFree = std::exchange(hasFreeHint, false);
  if (isFree) {
    G::SetClaimedHintLevels(play.level);
    GameManager::Save(false);
    ShowNextHint();
    UpdateHUD();
  } else {
    ShowVideo(true);
  }
  Events::TriggerTapScreenEventsMiniGame(isFree ? "hint" : "hint_video", play);
}

// While one is still looked for, another hint would only take its place.
void STDUIManager::ShowNextHint() {
  ++play.hints;
  // The request is counted even if no new mark appears.
  if (!sTDImages[0]->GetList(STATE::HINT).empty()) return;
  std::vector<int> hidden = sTDImages[0]->GetList(STATE::HIDDEN);
  if (hidden.empty()) return;
  int id = hidden[size_t(Random::Range(0, int(hidden.size())))];
  for (const auto& image : sTDImages) image->ShowHint(id);
  SoundManager::Play("Choice");
}

// --- Skipping

void STDUIManager::OnClickSkipButton() {
  if (isDecided) return;
  // The first tap on skip only explains it; the player must tap again to skip.
  if (!STDHowToPlayPopup::WasShown("STDHowToPlaySkipPopup")) return ShowHTPSkip();
  // A copy, because the next level may replace play before the events below are sent, and because
  // "skip" must not stay in the play if no video is watched.
  Search skipped = play;
  skipped.status = "skip";
  bool isFree = G::STDFreeSkipAvailable;
  if (isFree) {
    // Cleared before OnNextTap, which saves the game.
    G::STDFreeSkipAvailable = false;
    OnNextTap();
  } else {
    ShowVideo(false);
  }
  Events::Minigame_gameplay_Screen("tap", skipped);
  Events::TriggerTapScreenEventsMiniGame(isFree ? "skip_free" : "skip_video", skipped);
}

void STDUIManager::ShowHTPSkip() { STDHowToPlayPopup::Open("STDHowToPlaySkipPopup", "auto", play); }

void STDUIManager::OnNextTap() {
  // First the number moves on, then it is saved, then that level is loaded; the load reads the new
  // number.
  MoveOn();
  GameManager::Save(true);
  DownloadProgressPopup::Load(AssetBundleManager::SpotTheDifference(), G::MinigameSTDCurrentLevel,
                              {this, &STDUIManager::EnterNextGame});
}

void STDUIManager::EnterNextGame(Level next) { InitLevel(std::move(next), "skip_next"); }

// --- Videos

void STDUIManager::ShowVideo(bool hint) {
  bool isTime = hint ? VymAdHelper::STDHintTimerCompleted() : VymAdHelper::STDSkipTimerCompleted();
  // Hint and skip each have a timer of their own. Until it has run out, the tap brings no video.
  if (!isTime) return;
  Events::UpdateCachedMiniGameValues();
  Events::INT_PlacementID = hint ? G::INT_RV_STD_HINT : G::INT_RV_STD_SKIP;
  Events::INT_ButtonName = hint ? "hint_spotthedifference" : "skip_spotthedifference";
  VymAdHelper::ShowRewardedVideo(
      *Events::INT_PlacementID, "",
      hint ? AdAction{this, &STDUIManager::OnHintVideo} : AdAction{this, &STDUIManager::OnSkipVideo},
      VymAdHelper::First::OnlyInterstitial);
}

void STDUIManager::OnHintVideo(AdResult watched) {
  if (watched != AdResult::Rewarded) return;
  ShowNextHint();
  TellVideo(G::INT_RV_STD_HINT, play);
}

void STDUIManager::OnSkipVideo(AdResult watched) {
  if (watched != AdResult::Rewarded) return;
  // Told before moving on, while play still describes the skipped level.
  TellVideo(G::INT_RV_STD_SKIP, play);
  OnNextTap();
}

void STDUIManager::TellVideo(const std::string& placement, const Search& play, int coins) {
  Events::Unlocked what{.action = VymAdHelper::isRVInterstitial() ? "rv_to_interstitials" : "video",
                        .minigame = play.minigame,
                        .type = placement,
                        .coins = coins,
                        .level = play.level + 1};
  // Without coins the reward has no type: what was unlocked is then a hint, a skip or a life.
  Events::RewardsUnlockItemEvents(what, coins ? Reward::Type::COIN : Reward::Type::NONE);
  Events::RewardsUnlockItemAttemptEvents(what, coins ? "coins" : "");
}

// --- For testers and reports

void STDUIManager::SetCheat(bool show) {
  for (const auto& image : sTDImages) image->SetCheat(show);
}

void STDUIManager::Tell(const std::string& action) const { Events::Minigame_gameplay_Screen(action, play); }

}  // namespace vym
