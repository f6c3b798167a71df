#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/PerLaunch.h"

namespace engine {

class Mixer;
class ResourceSource;
class SoundStream;

// A piece of music or a sound, or none. Copies are cheap and are the same sound. Its length is known at once;
// it is read by another thread when it is played.
class Sound {
 public:
  Sound() = default;
  // From the app's resources: "GameMusic/Evening". None when there is no such sound.
  static Sound FromPath(std::string_view path);

  explicit operator bool() const { return clip != nullptr; }
  bool operator==(const Sound& other) const = default;

  // The last part of its path.
  const std::string& Name() const;
  float Seconds() const;

 private:
  friend class Voice;
  struct Clip {
    std::string name, file;
    std::shared_ptr<ResourceSource> source;
    float seconds = 0;
  };
  explicit Sound(std::shared_ptr<Clip> clip) : clip(std::move(clip)) {}
  // On any thread. Throws what is wrong with it.
  std::unique_ptr<SoundStream> Open(bool loop) const;

  std::shared_ptr<Clip> clip;
};

// What the player hears of everything together. Without a sound device, and on simulated time, it is silent
// and all else goes on as if it were not.
class Listener {
 public:
  static float Volume() { return volume; }
  static void SetVolume(float share);
  // Holds every sound where it is.
  static void Pause(bool paused);
  static bool IsPaused() { return paused; }
  // The names of all that sounds now, on simulated time too.
  static std::vector<std::string> Heard();
  // On simulated time all that begins from now on goes here: the sound of a film.
  static void Record(Mixer* next) { film = next; }

 private:
  friend class App;
  friend class Voice;
  static void SetInBackground(bool background);
  static inline PerLaunch<float> volume{1.f};
  static inline PerLaunch<bool> paused{false}, inBackground{false};
  static inline PerLaunch<Mixer*> film{nullptr};
};

}  // namespace engine
