#pragma once

#include "engine/sound/Sound.h"

namespace vym {

// Hears what the writer beside or above it does.
class WriterListener {
 public:
  virtual ~WriterListener() = default;
  virtual void OnInput() {}
  virtual void OnStart(const engine::Sound& audioClip) {}
  virtual void OnPause() {}
  virtual void OnResume() {}
  virtual void OnEnd(bool stopAudio) {}
  virtual void OnGlyph() {}
};

// Hears that the player wants the next line.
class DialogInputListener {
 public:
  virtual ~DialogInputListener() = default;
  virtual void OnNextLineEvent() = 0;
};

}  // namespace vym
