#pragma once

#include "engine/widgets/Slider.h"

namespace vym {

class MicrodramaStoryPlayer;

// How far the episode is. The picture waits while the finger looks for a place, and goes there when it lets
// go.
class MicrodramaProgressSlider : public engine::Slider {
 public:
  static void Describe(engine::Description<MicrodramaProgressSlider, engine::Slider>& it);

  bool IsDragged() const { return isDragged; }
  // Whatever takes the finger's place: the picture goes to where it was.
  void EndDrag();

  void Pressed(const engine::Pointer& pointer) override;
  void Released(const engine::Pointer& pointer) override;

 protected:
  void Created() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  engine::Ref<MicrodramaStoryPlayer> Owner;
  bool isDragged = false;
  float sliderStartValue = 0;
};

}  // namespace vym
