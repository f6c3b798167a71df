#pragma once

#include <vector>

#include "engine/video/VideoStream.h"
#include "engine/web/WebRequest.h"

namespace engine {

// A film on simulated time. It reads the playlist and fetches the parts as a real one does, through Web, so
// that it starves when the server is slow; the parts are only counted. Where something is drawn, libmpv gives
// the picture of that second.
class ClockVideo final : public VideoStream {
 public:
  ClockVideo(const std::string& address, double from);

  void Play(bool on) override { plays = on; }
  void Mute(bool) override {}
  void Seek(double seconds) override;
  State Advance() override;
  std::shared_ptr<Texture> Picture() override;

 private:
  struct Part {
    std::string address;
    double end;  // seconds from the start of the film
    bool isHere = false;
  };
  void Fetch();
  void Take();
  void ReadPlaylist(const std::string& text);
  // The one that holds this second; none past the last one.
  Part* At(double seconds);

  std::string address;
  State state;
  bool plays = false;
  std::vector<Part> parts;
  WebRequest request;
  Part* asked = nullptr;  // none while the playlist is read
  double triesAgainAt = 0;

  std::shared_ptr<Texture> picture;
  double pictureOf = -1;
};

}  // namespace engine
