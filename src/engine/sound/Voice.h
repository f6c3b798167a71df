#pragma once

#include <memory>

#include "engine/app/PerLaunch.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Sound.h"

namespace engine {

// One sound while it is heard; it falls silent with this object. Only AudioSource uses it.
class Voice {
 public:
  Voice(const Sound& sound, bool loop, float volume);
  ~Voice();
  Voice(const Voice&) = delete;

  void SetVolume(float share);
  void Pause(bool now);

 private:
  friend class Listener;
  void Apply();
  static void ApplyAll();

  static inline PerLaunch<std::vector<Voice*>> all;
  Sound sound;
  std::shared_ptr<Mixer::Track> track;  // another thread reads and opens it
  float volume;
  bool paused = false;
};

}  // namespace engine
