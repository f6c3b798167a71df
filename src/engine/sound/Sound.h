#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/app/PerLaunch.h"

struct Mix_Chunk;

namespace engine {

// A piece of music or a sound, or none. Copies are cheap and are the same sound. Its length is known at once;
// it is unpacked by another thread when it is played, and given back when nothing plays it any more.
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
    std::string name, bytes;
    float seconds = 0;
    std::weak_ptr<Mix_Chunk> unpacked;
  };
  explicit Sound(std::shared_ptr<Clip> clip) : clip(std::move(clip)) {}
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

 private:
  friend class App;
  friend class Voice;
  static void SetInBackground(bool background);
  static inline PerLaunch<float> volume{1.f};
  static inline PerLaunch<bool> paused{false}, inBackground{false};
};

}  // namespace engine
