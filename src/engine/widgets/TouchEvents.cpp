/*
 * Hands each touch on its node on as an event, carrying the place that Input::PointerIn gives for
 * the node; only Dragged works out a way instead.
 */
#include "engine/widgets/TouchEvents.h"

#include "engine/template/Describe.h"
#include "engine/widgets/Input.h"

namespace engine {

void TouchEvents::Describe(Description<TouchEvents, Component>& it) {
  it.Fields(FIELD(pressed), FIELD(released), FIELD(tapped), FIELD(dragBegan), FIELD(dragged),
            FIELD(dragEnded));
}
REGISTER(TouchEvents);

void TouchEvents::Pressed(const Pointer&) { pressed.Raise(Input::PointerIn(node)); }
void TouchEvents::Released(const Pointer&) { released.Raise(Input::PointerIn(node)); }
void TouchEvents::Tapped(const Pointer&) { tapped.Raise(Input::PointerIn(node)); }

bool TouchEvents::WantsDrag(Vec2) const {
  // Without a listener to one of the three drag events the drag is declined.
  return !(dragBegan.IsEmpty() && dragged.IsEmpty() && dragEnded.IsEmpty());
}
void TouchEvents::DragBegan(const Pointer&) { dragBegan.Raise(Input::PointerIn(node)); }
void TouchEvents::Dragged(const Pointer& pointer) {
  Vec2 scale = node->World().Scale();
  // Screen pixels become the node's units: at a scale of 2, 10 pixels are 5 units. A scale of zero
  // or below raises nothing, which also keeps the division from zero.
  if (scale.x > 0 && scale.y > 0) dragged.Raise({pointer.moved.x / scale.x, pointer.moved.y / scale.y});
}
void TouchEvents::DragEnded(const Pointer&) { dragEnded.Raise(Input::PointerIn(node)); }

}  // namespace engine
