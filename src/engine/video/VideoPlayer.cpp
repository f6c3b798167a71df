#include "engine/video/VideoPlayer.h"

#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/picture/Painter.h"
#include "engine/template/Describe.h"
#include "engine/video/ClockVideo.h"
#include "engine/video/MpvVideo.h"

namespace engine {

void VideoPlayer::Describe(Description<VideoPlayer, Visual>&) {}
REGISTER(VideoPlayer);

std::unique_ptr<VideoStream> VideoStream::Open(const std::string& address, double from) {
  if (Clock::IsSimulated()) return std::make_unique<ClockVideo>(address, from);
  return std::make_unique<MpvVideo>(address, from);
}

void VideoPlayer::OpenMedia(const std::string& address, double from) {
  CloseMedia();
  stream = VideoStream::Open(address, from);
  stream->Mute(isMuted);
  state.time = from;
}

void VideoPlayer::CloseMedia() {
  stream.reset();
  state = {};
  plays = false;
  waited = 0;
  Node::MarkChanged();
}

void VideoPlayer::SetPlaying(bool on) {
  if (!stream || std::exchange(plays, on) == on) return;
  stream->Play(on);
  waited = 0;
}

void VideoPlayer::Seek(double seconds) {
  if (!stream || state.isOver) return;
  if (state.duration > 0) seconds = std::min(seconds, state.duration);
  VideoStream::State before = state;
  state.time = std::max(0.0, seconds);
  state.isSeeking = true;
  stream->Seek(state.time);
  Tell(before);
}

void VideoPlayer::SetMuted(bool on) {
  if (std::exchange(isMuted, on) != on && stream) stream->Mute(on);
}

void VideoPlayer::SetCropped(bool on) {
  isCropped = on;
  Node::MarkChanged();
}

bool VideoPlayer::IsLive() const {
  return IsPlaying() && state.isOpen && !state.isSeeking && !state.isStarved && !state.isOver;
}

void VideoPlayer::EachFrame() {
  if (!stream || state.isOver || state.hasFailed) return;
  VideoStream::State before = std::exchange(state, stream->Advance());
  constexpr float patience = 30;  // as long as any request may be silent
  waited = (plays || !state.isOpen) && !IsLive() ? waited + Clock::UnscaledDelta() : 0;
  if (waited > patience && !state.isOver) {
    Log::Warning("a film stopped at second {:.1f}: nothing more came", state.time);
    state.hasFailed = true;
  }
  if (state.time != before.time || state.isOpen != before.isOpen) Node::MarkChanged();
  Tell(before);
}

void VideoPlayer::Tell(const VideoStream::State& before) {
  const VideoStream::State now = state;  // whoever hears of it may open another one
  using enum MediaEvent;
  if (now.hasFailed && !before.hasFailed) return happened.Raise(Error);
  if (now.isOver && !before.isOver) return happened.Raise(FinishedPlaying);
  if (now.isOpen && !before.isOpen) happened.Raise(FirstFrameReady);
  if (now.isSeeking != before.isSeeking) happened.Raise(now.isSeeking ? StartedSeeking : FinishedSeeking);
  if (now.isStarved != before.isStarved) happened.Raise(now.isStarved ? Stalled : Unstalled);
}

void VideoPlayer::Draw(Painter& painter) {
  auto picture = stream ? stream->Picture() : nullptr;
  Rect rect = node->LocalRect();
  if (!picture || rect.IsEmpty()) return;
  Vec2 own{float(picture->Width()), float(picture->Height())}, shares = rect.size / own;
  Rect uv{{0, 0}, {1, 1}};
  if (isCropped) {
    uv.size = rect.size / (own * std::max(shares.x, shares.y));
    uv.min = (Vec2{1, 1} - uv.size) / 2;
  } else {
    Vec2 size = own * std::min(shares.x, shares.y);
    rect = {rect.min + (rect.size - size) / 2, size};
  }
  painter.Quads(picture, Corners(rect, uv, color));
}

}  // namespace engine
