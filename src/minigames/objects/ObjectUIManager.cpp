#include "minigames/objects/ObjectUIManager.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/RewardEvents.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "minigames/levels/DownloadProgressPopup.h"
#include "minigames/objects/LosePopup.h"
#include "rewards/hub/MiniGamePopup.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

using STATE = STDSpot::STATE;

static bool HasAllAccessPass() { return MiniGamePopup::IsAllAccessPassSubscription; }

void ObjectUIManager::Describe(Description<ObjectUIManager, Component>& it) {
  it.Fields(FIELD(sTDImages), FIELD(heartImage), FIELD(lives), FIELD(scorePos), FIELD(trailEffect),
            FIELD(scoreText), FIELD(hint), FIELD(hintPlay), FIELD(hintCount), FIELD(skipPlay),
            FIELD(skipCount))
      .Operations(OPERATION(OnHintTap), OPERATION(OnClickSkipButton));
}

void ObjectUIManager::Created() {
  sounds = node->Add<AudioSource>();
  for (const auto& image : sTDImages) {
    image->OnObjectFound.Add({this, &ObjectUIManager::OnFound});
    image->OnObjectNotFound.Add({this, &ObjectUIManager::OnNotFound});
  }
}

void ObjectUIManager::InitLevel(Level next, const std::string& status) {
  ending.Stop();
  result.Land();
  result = {};
  levelData = std::move(next);
  isDecided = false;
  play = {.minigame = Letters::Lower(Game().InHub().minigame),
          .level = levelData->levelId - 1,
          .lives = 3,
          .status = status};
  ShowLevel();
  UpdateHUD();
  Tell("shown");
  RewardEvents::TriggerMiniGameStartEvents(play.minigame, play.level + 1);
  EventContext::UpdateCachedMiniGameValues();
}

void ObjectUIManager::UpdateHUD() {
  for (size_t i = 0; i < heartImage.size(); ++i) heartImage[i]->SetAlpha(int(i) < play.lives ? 1 : 0.2f);
  scoreText->SetText(fmt::format("{} / {}", play.found, TotalCount()));
  hintCount->SetActive(!HasAllAccessPass() && HasFreeHint());
  hintPlay->SetActive(!HasAllAccessPass() && !HasFreeHint());
  hint->SetInteractable(Game().mostHints == 0 || play.hints < Game().mostHints);
  skipCount->SetActive(!HasAllAccessPass() && HasFreeSkip());
  skipPlay->SetActive(!HasAllAccessPass() && !HasFreeSkip());
}

void ObjectUIManager::Tell(const std::string& action) const {
  ObjectGameEvents::Minigame_gameplay_Screen(action, play);
}

// --- Taps

void ObjectUIManager::OnFound(int id, Vec2 place) {
  play.status = "in_progress";
  ++play.taps;
  ++play.found;
  for (const auto& image : sTDImages) image->SetFound(id);
  Celebrate(id, place);
  // Each a tone higher, up to the last one.
  sounds->PlayOneShot(Sound::FromPath(fmt::format("Sounds/Found{}", 10 * play.found / TotalCount())));
  if (IsWon()) Decide();
  UpdateHUD();
  Tell("tap");
}

void ObjectUIManager::Celebrate(int, Vec2 place) {
  Tween::KillAll(trailEffect);
  trailEffect->SetActive(true);
  trailEffect->SetWorldPosition(place);
  Tween::MoveWorld(trailEffect, scorePos->WorldPosition(), 1)
      .Delayed(0.1f)
      .OnComplete({this, [this] { trailEffect->SetActive(false); }});
}

void ObjectUIManager::OnNotFound() {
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

// What it has brought is paid here; its result comes when there is nothing more to see.
void ObjectUIManager::Decide() {
  isDecided = true;
  for (const auto& image : sTDImages) image->TakeTaps(false);
  result.End(Game().Earned(play.found), {this, [this] { Game().MoveOnFrom(play.level); }});
  float seconds = IsWon() ? SecondsToResult() : 1;
  if (IsWon()) {
    for (const auto& image : sTDImages) image->Cheer(seconds - 0.8f);
  }
  ending = After(seconds, {this, &ObjectUIManager::SetGameOver});
}

void ObjectUIManager::SetGameOver() { LosePopup::Open(this); }

std::vector<Vec2> ObjectUIManager::FoundPositions() const {
  std::vector<Vec2> positions;
  for (int id : sTDImages.at(0)->GetList(STATE::FOUND))
    positions.push_back(levelData->diffPositions[size_t(id)]);
  return positions;
}

void ObjectUIManager::OnGotLife() {
  play.livesRestored = true;
  ++play.lives;
  isDecided = false;
  for (const auto& image : sTDImages) image->TakeTaps(true);
  UpdateHUD();
}

void ObjectUIManager::OnRestart() {
  EventContext::UpdateCachedMiniGameValues();
  VymAdHelper::CheckForInterstitial("", Game().ads.restart, "restart_minigame",
                                    {this, [this] { InitLevel(levelData, "restart"); }});
}

// --- Hints

void ObjectUIManager::OnHintTap() {
  if (isDecided) return;
  const ObjectGame& game = Game();
  if (game.isGuest && Explain("Hint")) return;
  // One that glows is only shown again.
  bool isFree = HasAllAccessPass() || HasFreeHint() || IsHintGlowing();
  if (isFree) {
    if (HasFreeHint() && !IsHintGlowing()) UseFreeHint();
    ShowNextHint();
  } else {
    ShowVideo(true);
  }
  std::string button = game.isGuest ? isFree ? "hint_free" : "hint_video_prompt"
                       : isFree     ? "hint"
                                    : "hint_video";
  ObjectGameEvents::TriggerTapScreenEventsMiniGame(button, play);
}

// As long as one glows it only shows itself again.
void ObjectUIManager::ShowNextHint() {
  std::vector<int> glowing = sTDImages.at(0)->GetList(STATE::HINT);
  for (const auto& image : sTDImages) {
    if (!glowing.empty()) image->ShowHint(glowing[0]);
  }
  if (glowing.empty()) {
    ++play.hints;
    ShowHint();
  }
  SoundManager::Play("Choice");
  UpdateHUD();
}

void ObjectUIManager::ShowHint() {
  std::vector<int> hidden = sTDImages.at(0)->GetList(STATE::HIDDEN);
  if (hidden.empty()) return;
  int id = hidden[size_t(Random::Range(0, int(hidden.size())))];
  for (const auto& image : sTDImages) image->ShowHint(id);
}

// --- Another level

void ObjectUIManager::OnClickSkipButton() {
  if (isDecided || Explain("Skip")) return;
  const ObjectGame& game = Game();
  Search skipped = play;
  skipped.status = "skip";
  bool isFree = HasFreeSkip();
  if (isFree) {
    Skip();
  } else if (!ShowVideo(false)) {
    return;
  }
  // A guest's video is told when it was seen.
  if (isFree || !game.isGuest) ObjectGameEvents::Minigame_gameplay_Screen("tap", skipped);
  ObjectGameEvents::TriggerTapScreenEventsMiniGame(isFree ? "skip_free" : "skip_video", skipped);
}

bool ObjectUIManager::HasFreeSkip() const { return HasAllAccessPass() || skipIsPaid || Game().freeSkip; }

void ObjectUIManager::Skip() {
  AssetBundleManager& levels = Game().levels();
  DownloadProgressPopup::Load(levels, levels.After(play.level), {this, &ObjectUIManager::OnSkipped});
}

// Only now is the skip spent: the next level may not have come.
void ObjectUIManager::OnSkipped(Level next) {
  if (!std::exchange(skipIsPaid, false)) Game().freeSkip = false;
  SetLevel(std::move(next), "skip_next");
}

void ObjectUIManager::OnNextTap() { SetSpecificLevel(Game().levels().After(play.level)); }

void ObjectUIManager::SetSpecificLevel(int index) {
  if (index < 0 || index >= Game().levels().TotalLevels()) return;
  DownloadProgressPopup::Load(Game().levels(), index,
                              {this, [this](Level next) { SetLevel(std::move(next), "restart"); }});
}

void ObjectUIManager::SetLevel(Level next, const std::string& status) {
  Game().currentLevel = next->levelId - 1;
  GameData::Save(true);
  InitLevel(std::move(next), status);
}

// --- Videos

// False without a network, which the player is told.
bool ObjectUIManager::ShowVideo(bool forHint) {
  const ObjectGame& game = Game();
  std::string button = (forHint ? "hint_" : "skip_") + play.minigame;
  if (!GameConstants::isNetConnected(forHint && !game.isGuest ? game.name : button)) return false;
  if (!(forHint ? game.isTimeForHint : game.isTimeForSkip)()) return true;
  EventContext::UpdateCachedMiniGameValues();
  VymAdHelper::ShowRewardedVideo(
      forHint ? game.ads.hint : game.ads.skip, "",
      {this, forHint ? &ObjectUIManager::OnHintVideo : &ObjectUIManager::OnSkipVideo}, button,
      VymAdHelper::First::OnlyInterstitial);
  return true;
}

// A level that was decided meanwhile has no use for either.
void ObjectUIManager::OnHintVideo(AdResult watched) {
  if (watched != AdResult::Rewarded || isDecided) return;
  ShowNextHint();
  TellVideo(Game().ads.hint, play);
}

void ObjectUIManager::OnSkipVideo(AdResult watched) {
  if (watched != AdResult::Rewarded || isDecided) return;
  play.status = "skip";
  if (Game().isGuest) Tell("tap");
  TellVideo(Game().ads.skip, play);
  skipIsPaid = true;
  UpdateHUD();
  Skip();
}

void ObjectUIManager::TellVideo(const std::string& placement, const Search& play,
                                const std::vector<Price>& paid) {
  RewardEvents::Unlocked what{.action = VymAdHelper::isRVInterstitial() ? "rv_to_interstitials" : "video",
                              .minigame = play.minigame,
                              .type = placement,
                              .level = play.level + 1};
  for (const Price& price : paid) {
    (price.currency == Reward::Type::COIN ? what.coins : what.diamonds) = price.amount;
  }
  RewardEvents::RewardsUnlockItemEvents(what, paid.empty() ? Reward::Type::NONE : Reward::Type::COIN);
  RewardEvents::RewardsUnlockItemAttemptEvents(what, paid.empty() ? "" : "coins");
}

void ObjectUIManager::SetCheat(bool show) {
  for (const auto& image : sTDImages) image->SetCheat(show);
}

}  // namespace vym
