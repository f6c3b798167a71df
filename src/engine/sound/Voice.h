#pragma once

#include <memory>

#include "engine/sound/Sound.h"

namespace engine {

// One sound while it is heard; it falls silent with this object. Only AudioSource uses it.
class Voice {
 public:
  Voice(const Sound& sound, bool loop, float volume);
  ~Voice();
  Voice(const Voice&) = delete;

  void SetVolume(float share);
  void Pause(bool paused);

 private:
  friend class Listener;
  // What its sounding needs; the thread that unpacks may answer when the voice is gone.
  struct Output;
  std::shared_ptr<Output> output;
};

}  // namespace engine
