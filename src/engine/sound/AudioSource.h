#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/sound/Sound.h"
#include "engine/tree/Component.h"

namespace engine {

class Voice;

// Plays one sound, or one after the other; falls silent when it is switched off.
class AudioSource : public Component {
 public:
  static void Describe(Description<AudioSource, Component>& it);
  AudioSource();
  ~AudioSource() override;

  Sound clip;
  float volume = 1;
  bool mute = false;
  bool loop = false;
  bool playsAtOnce = false;  // whenever it is switched on

  Tween FadeTo(float share, float seconds);

  // From the start of the clip.
  void Play();
  void Pause() { Hold(true); }
  void UnPause() { Hold(false); }
  void Stop();
  // Not while it is paused.
  bool IsPlaying() const { return voice && !paused; }
  float SecondsLeft() const;

  // Over whatever it plays, to its own end.
  void PlayOneShot(const Sound& sound, float share = 1);

 protected:
  void Enabled() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  struct OneShot {
    std::unique_ptr<Voice> voice;
    float secondsLeft;
  };
  void Hold(bool now);
  float Loudness() const { return mute ? 0 : volume; }

  float position = 0;
  bool paused = false;
  Sound played;
  std::unique_ptr<Voice> voice;
  std::vector<OneShot> oneShots;
};

}  // namespace engine
