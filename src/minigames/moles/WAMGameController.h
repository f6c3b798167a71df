#pragma once

#include <string>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/sound/Sound.h"
#include "engine/tree/Component.h"

namespace engine {
class AudioSource;
class Label;
class Slider;
}  // namespace engine

namespace vym {

class WAMMole;

// Whack-a-mole, for as long as a story takes to come. Each hit brings coins, up to what the wait is worth;
// hits in a row are only for the joy of it.
class WAMGameController : public engine::Component {
 public:
  static void Describe(engine::Description<WAMGameController, engine::Component>& it);

  struct Level {
    int scoreToNextLevel = 200;
    float timeBonus = 5;     // seconds on the clock, which ends nothing
    int maximumTargets = 2;  // who come at a time
    float hideDelay = 0;     // how long they stay
    float showDelay = 0;     // from one wave to the next
    RECORD(scoreToNextLevel, timeBonus, maximumTargets, hideDelay, showDelay)
  };

  // Who comes out of the holes depends on the story that is waited for.
  static const char* SkinOf(int story);

  // On the screen's units; moles count, the rest is a miss.
  void Strike(engine::Vec2 at);
  // The hammer follows the finger, and hits whoever is in its way.
  void Drag(engine::Vec2 way);
  void HitBonus(const WAMMole& mole);
  void Pause();
  void Unpause();
  void Restart();
  // The story is here: nobody comes any more, and all the coins belong to the player.
  void SetBestScore();

  int Score() const { return score; }
  int TapScore() const { return tapScore; }

 protected:
  void Created() override;
  void EachFrame() override;
  void Destroyed() override;
  void PauseChanged(bool paused) override;

 private:
  void Begin();
  void ApplyLevel();
  void LevelUpEffect();
  bool Hit(engine::Vec2 at);
  void ShowTargets();
  engine::Task ComeUp(engine::Ref<WAMMole> mole, float after, float stays, bool isFriend);
  void UpdateScore();
  void ShowClock();
  void ShowStreak();
  void Miss(engine::Vec2 at);
  void Celebrate(const WAMMole& mole);
  void Win();
  void HideAll();
  engine::Task ShowGuest(engine::Ref<engine::Node> canvas);
  void Gather();
  void ShowCoins(int coins);

  std::vector<Level> levels;
  engine::Ref<engine::Node> field, hammer, guest, streakPanel, pauseCanvas, victoryCanvas;
  engine::Ref<engine::Label> coinsText, timeText, levelText, streakText, scoreText, bestText;
  engine::Ref<engine::Slider> levelProgress;
  engine::Ref<engine::AudioSource> sounds;
  std::vector<engine::Ref<WAMMole>> moles;
  std::vector<engine::Sound> hits;  // each a tone higher than the one before

  bool isOver = false, isPaused = false;
  size_t currentLevel = 0;
  int score = 0, tapScore = 0, streak = 0;
  float startDelay = 0, showDelayCount = 0, timeLeft = 0;
  double waitingSince = 0;
};

}  // namespace vym
