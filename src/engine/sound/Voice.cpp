#include "engine/sound/Voice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <mutex>

#include "engine/app/Background.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"

namespace engine {

namespace {

constexpr int channels = 32;

// Opened by the first sound and kept to the end of the process.
bool HasDevice() {
  static const bool open = [] {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 1024) != 0) {
      Log::Info("nothing to hear: {}", SDL_GetError());
      return false;
    }
    Mix_AllocateChannels(channels);
    return true;
  }();
  return open;
}

}  // namespace

struct Voice::Output {
  std::shared_ptr<Mix_Chunk> chunk;
  bool loop = false, paused = false, wanted = true;
  float volume = 1;
  int channel = -1;

  static inline PerLaunch<std::vector<Output*>> all;

  Output() { all->push_back(this); }
  ~Output() {
    Stop();
    std::erase(*all, this);
  }

  void Play() {
    if (!wanted || !chunk) return;
    for (int free = 0; free < channels && channel < 0; ++free) {
      if (std::ranges::none_of(*all, [&](Output* other) { return other->channel == free; })) channel = free;
    }
    if (channel < 0) return;
    Apply();
    Mix_PlayChannel(channel, chunk.get(), loop ? -1 : 0);
    Apply();
  }

  void Stop() {
    wanted = false;
    if (channel >= 0) Mix_HaltChannel(std::exchange(channel, -1));
  }

  void Apply() const {
    if (channel < 0) return;
    Mix_Volume(channel, int(std::lround(MIX_MAX_VOLUME * volume * Listener::volume)));
    bool holds = paused || Listener::paused || Listener::inBackground;
    (holds ? Mix_Pause : Mix_Resume)(channel);
  }
};

Voice::Voice(const Sound& sound, bool loop, float volume) : output(std::make_shared<Output>()) {
  output->loop = loop;
  output->volume = volume;
  if (!sound || Clock::IsSimulated() || !HasDevice()) return;
  output->chunk = sound.clip->unpacked.lock();
  if (output->chunk) {
    output->Play();
    return;
  }
  auto unpacked = std::make_shared<std::shared_ptr<Mix_Chunk>>();
  Background::Run(
      [clip = sound.clip, unpacked] {
        static std::mutex oneAtATime;  // the mixer's own tables are not made for more
        std::lock_guard guard(oneAtATime);
        SDL_RWops* bytes = SDL_RWFromConstMem(clip->bytes.data(), int(clip->bytes.size()));
        unpacked->reset(Mix_LoadWAV_RW(bytes, 1), [](Mix_Chunk* chunk) {
          if (chunk) Mix_FreeChunk(chunk);
        });
        if (!*unpacked) Log::Error("{}: {}", clip->name, Mix_GetError());
      },
      [clip = sound.clip, output = output, unpacked] {
        clip->unpacked = output->chunk = *unpacked;
        output->Play();
      });
}

Voice::~Voice() { output->Stop(); }

void Voice::SetVolume(float share) {
  if (output->volume == share) return;
  output->volume = share;
  output->Apply();
}

void Voice::Pause(bool paused) {
  output->paused = paused;
  output->Apply();
}

void Listener::SetVolume(float share) {
  volume = std::clamp(share, 0.f, 1.f);
  for (Voice::Output* output : *Voice::Output::all) output->Apply();
}

void Listener::Pause(bool now) {
  paused = now;
  for (Voice::Output* output : *Voice::Output::all) output->Apply();
}

void Listener::SetInBackground(bool now) {
  inBackground = now;
  for (Voice::Output* output : *Voice::Output::all) output->Apply();
}

}  // namespace engine
