#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/tree/Component.h"

namespace flow {

// The music of a story and its sounds, which go on from scene to scene until something else is asked for.
class MusicManager : public engine::Component {
 public:
  static MusicManager& Instance();

  // From one piece to the next in so many seconds; what plays already goes on.
  void PlayMusic(const engine::Sound& musicClip, bool loop, float fadeDuration);
  void PlaySound(const engine::Sound& soundClip, float volume) { sounds->PlayOneShot(soundClip, volume); }
  void SetAudioVolume(float volume, float duration);
  // The one that was asked for, also while it is still on its way.
  float Volume() const { return wantedVolume; }
  void StopMusic(float fadeDuration = 1);

 protected:
  void Created() override;

 private:
  void Begin(engine::Sound musicClip, bool loop, float fadeDuration);
  void End() { music->Stop(); }
  void SetFaded(float share);
  void SetVolume(float share);
  engine::Tween FadeTo(float share, float seconds);

  engine::Ref<engine::AudioSource> music, sounds;
  engine::Sound wanted;  // what plays, or will when the piece before it is gone
  float faded = 0;       // how far the piece has come in
  float volume = 1;      // of all pieces
  float wantedVolume = 1;
  engine::Tween fading, turning;
};

}  // namespace flow
