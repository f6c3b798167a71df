#include "rewards/lovemeter/TapAHeartUIController.h"

#include "engine/app/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/lovemeter/TapAHeartManager.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

void TapAHeartUIController::Describe(Description<TapAHeartUIController, Component>& it) {
  it.Fields(FIELD(themes), FIELD(MinigameHolder), FIELD(gamePlayUI), FIELD(scoreField), FIELD(timeField),
            FIELD(tapsForCoin))
      .Operations(OPERATION(OnTap));
}
REGISTER(TapAHeartUIController);

int TapAHeartUIController::Init(int reward, int theme) {
  int count = int(themes.size());
  theme = ((theme % count) + count) % count;
  MinigameHolder->DestroyChildren();
  tapAHeartManager = Template::Find("UI/Rewards/" + themes[size_t(theme)])
                         .Instantiate(MinigameHolder)
                         ->Need<TapAHeartManager>();
  rewardAmount = std::max(1, reward);
  score = taps = 0;
  timePlayed = 0;
  timeSinceLastTap = betweenTaps;
  isPaused = hasBegun = false;
  playState = TapAHeartState::Playing;
  gamePlayUI->SetActive(true);
  ShowScore();
  ShowClock();
  return theme;
}

void TapAHeartUIController::OnTap() {
  if (playState != TapAHeartState::Playing || isPaused || timeSinceLastTap < betweenTaps) return;
  timeSinceLastTap = 0;
  if (!std::exchange(hasBegun, true)) OnFirstTap.Raise();
  bool isCoin = ++taps % tapsForCoin == 0;
  int coins = isCoin ? std::min(DynamicConstants::minigameTapValue, rewardAmount - score) : 0;
  score += coins;
  if (isCoin) ShowScore();
  float next = float(taps % tapsForCoin) / float(tapsForCoin);
  tapAHeartManager->OnTap((float(score) + next) / float(rewardAmount), coins);
  if (score >= rewardAmount) End(true);
}

void TapAHeartUIController::EachFrame() {
  if (playState != TapAHeartState::Playing || isPaused) return;
  timeSinceLastTap += Clock::Delta();
  float maxNonTapTime = backMoveState ? 1 : 0.3f;  // then the two stop
  if (timeSinceLastTap >= maxNonTapTime) tapAHeartManager->Rest();
  if (!hasBegun) return;
  timePlayed += Clock::Delta();
  ShowClock();
  if (timePlayed >= gameTime) End(false);
}

void TapAHeartUIController::End(bool isWin) {
  playState = TapAHeartState::End;
  gamePlayUI->SetActive(false);
  tapAHeartManager->OnGameComplete(isWin);
  OnGameComplete.Raise();
}

void TapAHeartUIController::ShowScore() {
  scoreField->SetText(fmt::format("{} / {}", score, rewardAmount));
  if (score == 0) return;
  Tween::KillAll(scoreField->node, true);
  Tween::PunchScale(scoreField->node, {0.2f, 0.2f}, 0.2f, 2);
}

// The last seconds are counted aloud.
void TapAHeartUIController::ShowClock() {
  int seconds = int(std::ceil(std::max(0.f, gameTime - timePlayed)));
  if (seconds == std::exchange(secondsShown, seconds)) return;
  timeField->SetText(fmt::format("0:{:02}", seconds));
  if (seconds > 10 || seconds == 0) return;
  Tween::KillAll(timeField->node, true);
  Tween::PunchScale(timeField->node, {0.45f, 0.45f}, 0.5f, 2);
  SoundManager::Play("Tick");
}

}  // namespace vym
