/*
 * Keeps a number within its limits and turns it into anchors for the fill and the handle, and a
 * finger's place back into a number. Whatever changes the value passes through Fitting and
 * SetSilently; SetValue adds the event.
 */
#include "engine/widgets/Slider.h"

#include "engine/template/Describe.h"
#include "engine/widgets/Input.h"

namespace engine {

void Slider::Describe(Description<Slider, Widget>& it) {
  it.Fields(FIELD(value), FIELD(min), FIELD(max), FIELD(whole), FIELD(changed), FIELD(fill), FIELD(handle),
            FIELD(fromRight))
      .Operations(OPERATION(SetValue), OPERATION(SetSilently));
}
REGISTER(Slider);

void Slider::Created() {
  Widget::Created();
  SetSilently(value);
}

float Slider::Fitting(float next) const {
  // Rounded first, then clamped, so a limit that is not whole can still be reached. A max below
  // min counts as min, which std::clamp needs.
  return std::clamp(whole ? std::nearbyint(next) : next, min, std::max(min, max));
}

void Slider::SetValue(float next) {
  next = Fitting(next);
  if (value == next) return;
  SetSilently(next);
  changed.Raise(value);
}

void Slider::SetSilently(float next) {
  value = Fitting(next);
  Show();
}

void Slider::ChangeSides() {
  fromRight = !fromRight;
  Show();
}

void Slider::Show() {
  // From the right, 3 between 0 and 4 gives 0.25: the fill reaches from there to 1.
  float share = max > min ? (value - min) / (max - min) : 0;
  if (fromRight) share = 1 - share;
  if (fill) fill->SetAnchors({fromRight ? share : 0, 0}, {fromRight ? 1 : share, 1});
  if (handle) handle->SetAnchors({share, 0.5f}, {share, 0.5f});
}

void Slider::Pressed(const Pointer& pointer) { Follow(pointer); }
void Slider::Dragged(const Pointer& pointer) { Follow(pointer); }
bool Slider::WantsDrag(Vec2 direction) const { return std::abs(direction.x) >= std::abs(direction.y); }

void Slider::Follow(const Pointer& pointer) {
  Rect rect = node->LocalRect();
  if (!IsUsable() || rect.size.x <= 0) return;
  float share = (Input::PointerIn(node).x - rect.min.x) / rect.size.x;
  // Mirrors the share as Show does; a finger beyond the bar ends at a limit through Fitting.
  SetValue(Mix(min, max, fromRight ? 1 - share : share));
}

}  // namespace engine
