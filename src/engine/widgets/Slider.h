#pragma once

#include "engine/layout/HasSides.h"
#include "engine/widgets/Widget.h"

namespace engine {

// A number between two limits, as a bar that fills and a handle that the finger moves.
class Slider : public Widget, public HasSides {
 public:
  static void Describe(Description<Slider, Widget>& it);
  Slider() { pressedScale = 1; }

  float Value() const { return value; }
  // Kept within the limits; raises its event when that is a change.
  void SetValue(float next);
  void SetSilently(float next);
  float Max() const { return max; }
  Event<float> changed;
  void ChangeSides() override;

  void Pressed(const Pointer& pointer) override;
  bool WantsDrag(Vec2 direction) const override;
  void Dragged(const Pointer& pointer) override;

  Ref<Node> fill, handle;

 protected:
  void Created() override;

 private:
  float Fitting(float next) const;
  void Follow(const Pointer& pointer);
  void Show();
  float value = 0, min = 0, max = 1;
  bool whole = false;
  bool fromRight = false;  // where it is empty
};

}  // namespace engine
