#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace engine {
class Label;
}

namespace vym {

class TapAHeartManager;

// Tap a heart: each few taps are a coin, until the heart is full or half a minute is over. The clock starts
// with the first tap, stands still while a question or the store is open, and ends with the game.
class TapAHeartUIController : public engine::Component {
 public:
  static void Describe(engine::Description<TapAHeartUIController, engine::Component>& it);

  enum class TapAHeartState { PrePlay, Playing, End };

  // A new game in the place with this number. Answers which one that is, for numbers beyond the last.
  int Init(int rewardAmount, int theme);
  void OnTap();
  void Pause() { isPaused = true; }
  void Resume() { isPaused = false; }

  TapAHeartState GetTapAHeartState() const { return playState; }
  bool HasBegun() const { return hasBegun; }
  int Score() const { return score; }
  bool IsFull() const { return score >= rewardAmount; }
  int SecondsPlayed() const { return int(timePlayed); }

  // For testers: the two walk back when nobody taps.
  static inline engine::PerLaunch<bool> backMoveState{false};

  engine::Event<> OnFirstTap;
  engine::Event<> OnGameComplete;

 protected:
  void EachFrame() override;

 private:
  static constexpr float gameTime = 30;
  static constexpr float betweenTaps = 0.2f;  // quicker ones bring nothing

  void ShowScore();
  void ShowClock();
  void End(bool isWin);

  std::vector<std::string> themes;
  engine::Ref<engine::Node> MinigameHolder, gamePlayUI;
  engine::Ref<engine::Label> scoreField, timeField;
  engine::Ref<TapAHeartManager> tapAHeartManager;
  TapAHeartState playState = TapAHeartState::PrePlay;
  int tapsForCoin = 1;
  int rewardAmount = 0, score = 0, taps = 0, secondsShown = 0;
  float timeSinceLastTap = 0, timePlayed = 0;
  bool isPaused = false, hasBegun = false;
};

}  // namespace vym
