#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/sound/AudioSource.h"
#include "engine/tree/Component.h"
#include "engine/widgets/Widget.h"

namespace vym {

// The music outside the chapters, track after track for as long as the game runs, and the sounds of buttons,
// popups and coins. A chapter, the store or a reward pauses the music and lets it go on.
class SoundManager : public engine::Component {
 public:
  static void Describe(engine::Description<SoundManager, engine::Component>& it);
  static SoundManager* Instance() { return *instance; }

  // Whether the player wants to hear anything, as the settings have it.
  static void ApplySetting();

  // One of `moments`, by its name. Of those that a frame asks for only the most telling is heard: a button
  // that opens a popup sounds like a popup.
  static void Play(std::string_view moment);

  void Initialize();
  bool IsPaused() const { return isPaused; }
  void PauseMusic();
  void ResumeMusic();
  void TogglePause() { isPaused ? ResumeMusic() : PauseMusic(); }

  void PlayCoinSplash() { PlayOnce(coinCollection); }
  void PlayCoinCollectCompletion() { PlayOnce(coinCollectCompletion); }
  void StopSplashSound() { coinCollection->Stop(); }
  void StopCoinCollectCompletion() { coinCollectCompletion->Stop(); }

 protected:
  void Created() override;
  void LateFrame() override;

 private:
  // What is heard when, from Sounds/, the most telling first.
  static constexpr std::string_view moments[] = {
      "Reward",  // a prize, a chapter's end
      "Win",     // a level of a game
      "Lose",
      "Coin",    // something is paid
      "Shine",   // something precious is tried on
      "Choice",  // the story waits for an answer
      "Open",    // a popup
      "Close",
      "Pop",        // an answer
      "Cloth",      // something is tried on
      "HitGround",  // a tap beside what is looked for
      "Tick",       // a toggle, a tab
      "Tap",        // any other button
  };

  void Hear(engine::Widget* used);
  engine::Task PlayMusic();
  void Fade(float volume);
  void HoldMusic();
  static void PlayOnce(engine::AudioSource* sound);

  engine::Ref<engine::AudioSource> audioSource, effects, coinCollection, coinCollectCompletion;
  std::array<engine::Sound, std::size(moments)> sounds;
  size_t asked = std::size(moments);
  std::string musicResourceFolder = "GameMusic";
  std::vector<std::string> musicTrack;
  float fadeDuration = 1;
  bool isPaused = false;
  engine::Tween fading;

  static inline engine::PerLaunch<engine::Ref<SoundManager>> instance;
};

}  // namespace vym
