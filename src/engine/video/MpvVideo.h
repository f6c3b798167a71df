#pragma once

#include "engine/video/VideoStream.h"

namespace engine {

// A film that libmpv brings, in a thread of its own. The library is loaded with the first one: with all that
// it needs it would cost each start of the game 60 to 90 ms.
class MpvVideo final : public VideoStream {
 public:
  MpvVideo(const std::string& address, double from);
  ~MpvVideo() override;

  void Play(bool on) override;
  void Mute(bool on) override;
  void Seek(double seconds) override;
  State Advance() override;
  std::shared_ptr<Texture> Picture() override;

  // One picture, for whoever can wait for it. None when there is no such film.
  static std::shared_ptr<Texture> Still(const std::string& address, double seconds);

 private:
  class Projector;
  std::shared_ptr<Projector> projector;
};

}  // namespace engine
