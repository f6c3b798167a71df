/*
 * Plays a clip through one Voice and one-shots through Voices of their own. Nothing here is told
 * when a sound ends: EachFrame adds up unscaled time against the clip's length and drops what is
 * over. Disabling the component destroys its Voices, which ends their sound.
 */
#include "engine/sound/AudioSource.h"

#include <algorithm>

#include "engine/app/Clock.h"
#include "engine/sound/Listener.h"
#include "engine/sound/Voice.h"
#include "engine/template/Describe.h"

namespace engine {

void AudioSource::Describe(Description<AudioSource, Component>& it) {
  it.Fields(FIELD(clip), FIELD(volume), FIELD(mute), FIELD(loop), FIELD(playsAtOnce))
      .Operations(OPERATION(Play), OPERATION(Pause), OPERATION(UnPause), OPERATION(Stop));
}
REGISTER(AudioSource);

AudioSource::AudioSource() = default;
AudioSource::~AudioSource() = default;

Tween AudioSource::FadeTo(float share, float seconds) {
  return Tween::Value(this, volume, share, seconds, {this, [this](float now) { volume = now; }});
}

void AudioSource::Play() {
  Stop();
  if (!clip || !IsRunning()) return;
  // Kept apart from clip, so that setting another clip meanwhile does not change the length that
  // position is measured against.
  played = clip;
  voice = std::make_unique<Voice>(clip, loop, Loudness());
}

void AudioSource::Stop() {
  voice.reset();
  position = 0;
  paused = false;
}

void AudioSource::Hold(bool now) {
  paused = now;
  if (voice) voice->Pause(now);
}

float AudioSource::SecondsLeft() const { return voice ? std::max(0.f, played.Seconds() - position) : 0; }

void AudioSource::PlayOneShot(const Sound& sound, float share) {
  if (!sound || !IsRunning()) return;
  oneShots.push_back({std::make_unique<Voice>(sound, false, share * Loudness()), sound.Seconds()});
}

void AudioSource::Enabled() {
  if (playsAtOnce) Play();
}

void AudioSource::EachFrame() {
  if (Listener::IsPaused()) return;
  float passed = Clock::UnscaledDelta();
  // Not reached while the listener is paused, so held one-shots do not run out of time.
  std::erase_if(oneShots, [&](OneShot& shot) { return (shot.secondsLeft -= passed) <= 0; });
  if (!voice) return;
  voice->SetVolume(Loudness());
  if (paused) return;
  position += passed;
  if (position < played.Seconds()) return;
  if (loop) {
    // What went past the end is kept: 10.02 s in a clip of 10 s becomes 0.02 s.
    position = std::fmod(position, played.Seconds());
  } else {
    Stop();
  }
}

void AudioSource::Disabled() {
  Stop();
  oneShots.clear();
}

}  // namespace engine
