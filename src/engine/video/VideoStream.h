#pragma once

#include <memory>
#include <string>

#include "engine/picture/Texture.h"

namespace engine {

// What brings a film and unpacks it while it is seen. Only VideoPlayer uses it.
class VideoStream {
 public:
  struct State {
    bool isOpen = false;  // its first picture is there
    bool isSeeking = false;
    bool isStarved = false;  // it could go on if more had come
    bool isOver = false, hasFailed = false;
    double time = 0, duration = 0;  // seconds
  };
  // Held, and from this second on. On simulated time a ClockVideo, else libmpv.
  static std::unique_ptr<VideoStream> Open(const std::string& address, double from);
  virtual ~VideoStream() = default;

  virtual void Play(bool on) = 0;
  virtual void Mute(bool on) = 0;
  virtual void Seek(double seconds) = 0;
  // Once a frame.
  virtual State Advance() = 0;
  // Of this moment; none before the first.
  virtual std::shared_ptr<Texture> Picture() = 0;
};

}  // namespace engine
