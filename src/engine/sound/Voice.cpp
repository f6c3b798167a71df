/*
 * Ties a sound that an AudioSource plays to a Track that the mixer reads. The Voice writes volume,
 * holds and stops into the track, and the track is shared, so it can outlive the Voice. On
 * simulated time a sound goes to the film's mixer, if there is one; otherwise a background task
 * opens the device and the stream and hands the track over.
 */
#include "engine/sound/Voice.h"

#include <SDL.h>

#include "engine/app/Background.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/sound/Alsa.h"
#include "engine/sound/Listener.h"

namespace engine {

namespace {

// What the player's loudspeaker gets. Opened by the first sound and kept to the end of the process.
class Device {
 public:
  static Mixer* Get() {
    static Device device;
    return device.id ? &device.mixer : nullptr;
  }

 private:
  Device() {
    SDL_AudioSpec wanted{.freq = SoundStream::rate,
                         .format = AUDIO_F32SYS,
                         .channels = 2,
                         .samples = 1024,
                         .callback =
                             [](void* mixer, Uint8* bytes, int length) {
                               static_cast<Mixer*>(mixer)->Mix(
                                   {reinterpret_cast<float*>(bytes), size_t(length) / sizeof(float)});
                             },
                         .userdata = &mixer};
    SilenceAlsa();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) id = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!id) Log::Info("nothing to hear: {}", SDL_GetError());
    SDL_PauseAudioDevice(id, 0);
  }
  // Runs before the mixer member is destroyed, so the device no longer calls into it by then.
  ~Device() { SDL_CloseAudioDevice(id); }

  Mixer mixer;
  SDL_AudioDeviceID id = 0;
};

}  // namespace

Voice::Voice(const Sound& sound, bool loop, float volume)
    : sound(sound), track(std::make_shared<Mixer::Track>()), volume(volume) {
  // Listed even when nothing will be played, so Listener::Heard knows its name on simulated time
  // too.
  all->push_back(this);
  Apply();
  if (!sound) return;
  if (Clock::IsSimulated()) {
    if (Mixer* film = Listener::film) {
      track->stream = sound.Open(loop);
      film->Play(track);
    }
    return;
  }
  // Takes copies and not this, because the Voice may be gone before the task runs.
  Background::Run([sound, loop, track = track] {
    // Stopped before it began: neither the device nor the file is opened for it.
    Mixer* mixer = track->stops ? nullptr : Device::Get();
    if (!mixer) return;
    // The stream must be there before Play, for the mixer may read it right after.
    track->stream = sound.Open(loop);
    mixer->Play(track);
  });
}

Voice::~Voice() {
  // The mixer keeps the track until it has faded out, then drops it.
  track->stops = true;
  std::erase(*all, this);
}

void Voice::SetVolume(float share) {
  volume = share;
  Apply();
}

void Voice::Pause(bool now) {
  paused = now;
  Apply();
}

void Voice::Apply() {
  track->volume = volume * Listener::volume;
  track->holds = paused || Listener::paused || Listener::inBackground;
}

void Voice::ApplyAll() {
  for (Voice* voice : *all) voice->Apply();
}

}  // namespace engine
