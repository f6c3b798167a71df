#pragma once

#include "engine/picture/Visual.h"
#include "engine/tree/Event.h"
#include "engine/video/VideoStream.h"

namespace engine {

// Shows a film while it comes over the network, and lets it be heard:
//   player->OpenMedia(Settings::Address("contentServer") + "/trailer/master.m3u8");
//   player->Play();
// A connection that breaks is taken up again at the same second. Only what doesn't come back is an Error.
class VideoPlayer : public Visual {
 public:
  enum class MediaEvent {
    FirstFrameReady,
    Stalled,
    Unstalled,
    StartedSeeking,
    FinishedSeeking,
    FinishedPlaying,
    Error
  };
  static void Describe(Description<VideoPlayer, Visual>& it);

  void OpenMedia(const std::string& address, double from = 0);
  void CloseMedia();
  void Play() { SetPlaying(true); }
  void Pause() { SetPlaying(false); }
  void Seek(double seconds);
  void SetMuted(bool on);
  // Over the whole rectangle, which cuts its edges off; else all of it is seen.
  void SetCropped(bool on);

  // It was told to, even if it waits for more to come.
  bool IsPlaying() const { return stream && plays; }
  // Its first picture is there.
  bool IsOpen() const { return state.isOpen; }
  // The picture moves.
  bool IsLive() const;
  bool IsSeeking() const { return state.isSeeking; }
  double Time() const { return state.time; }
  double Duration() const { return state.duration; }

  Event<MediaEvent> happened;

  void Draw(Painter& painter) override;

 protected:
  void EachFrame() override;
  void Disabled() override { CloseMedia(); }

 private:
  void SetPlaying(bool on);
  void Tell(const VideoStream::State& before);

  std::unique_ptr<VideoStream> stream;
  VideoStream::State state;
  bool plays = false, isMuted = false, isCropped = false;
  float waited = 0;  // seconds without a picture that moves
};

}  // namespace engine
