#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/sound/AudioSource.h"
#include "engine/tree/Component.h"

namespace vym {

// The music outside the chapters, track after track for as long as the game runs, and the sounds of coins. A
// chapter, the store or a reward pauses the music and lets it go on.
class SoundManager : public engine::Component {
 public:
  static void Describe(engine::Description<SoundManager, engine::Component>& it);
  static inline engine::PerLaunch<engine::Ref<SoundManager>> instance;

  // Whether the player wants to hear anything, as the settings have it.
  static void ApplySetting();

  void Initialize();
  void PauseMusic();
  void ResumeMusic();
  void TogglePause() { isPaused ? ResumeMusic() : PauseMusic(); }

  void PlayCoinSplash() { PlayOnce(coinCollection); }
  void PlayCoinCollectCompletion() { PlayOnce(coinCollectCompletion); }
  void StopSplashSound() { coinCollection->Stop(); }
  void StopCoinCollectCompletion() { coinCollectCompletion->Stop(); }

 protected:
  void Created() override;

 private:
  engine::Task PlayMusic();
  void Fade(float volume);
  void HoldMusic();
  static void PlayOnce(engine::AudioSource* sound);

  engine::Ref<engine::AudioSource> audioSource, coinCollection, coinCollectCompletion;
  std::string musicResourceFolder = "GameMusic";
  std::vector<std::string> musicTrack;
  float fadeDuration = 1;
  bool isPaused = false;
  engine::Tween fading;
};

}  // namespace vym
