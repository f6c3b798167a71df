#include "chapter/episodes/MicrodramaProgressSlider.h"

#include "analytics/events/InChapterEvents.h"
#include "chapter/episodes/MicrodramaStoryPlayer.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void MicrodramaProgressSlider::Describe(Description<MicrodramaProgressSlider, Slider>&) {}
REGISTER(MicrodramaProgressSlider);

void MicrodramaProgressSlider::Created() {
  Slider::Created();
  Owner = node->GetAbove<MicrodramaStoryPlayer>();
}

void MicrodramaProgressSlider::EachFrame() {
  const VideoPlayer& video = Owner->Video();
  if (!isDragged) SetSilently(video.Duration() > 0 ? float(video.Time() / video.Duration()) : 0);
}

void MicrodramaProgressSlider::Pressed(const Pointer& pointer) {
  isDragged = true;
  sliderStartValue = Value();
  Slider::Pressed(pointer);
}

void MicrodramaProgressSlider::Released(const Pointer& pointer) {
  Slider::Released(pointer);
  EndDrag();
}

void MicrodramaProgressSlider::Disabled() {
  Slider::Disabled();
  EndDrag();
}

void MicrodramaProgressSlider::EndDrag() {
  if (!std::exchange(isDragged, false)) return;
  double duration = Owner->Video().Duration();
  if (duration > 0) Owner->Seek(duration * Value());
  constexpr float held = 0.001f;
  float moved = Value() - sliderStartValue;
  if (std::abs(moved) <= held) return;
  InChapterEvents::TriggerRewindForwardEvents(moved > 0 ? "video_slider_forward" : "video_slider_rewind");
}

}  // namespace vym
