#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

using namespace engine;

namespace vym {

// Follows the finger that drags it; let go where it was, it counts as tapped.
class UIElementDragger : public Component, public Touchable {
 public:
  static void Describe(Description<UIElementDragger, Component>& it) { it.Fields(FIELD(tapped)); }
  Event<> tapped;

  Touchable* AsTouchable() override { return this; }
  bool WantsDrag(Vec2) const override { return true; }
  void DragBegan(const Pointer& pointer) override { offset = pointer.pressedAt - node->WorldPosition(); }
  void Dragged(const Pointer& pointer) override { node->SetWorldPosition(pointer.at - offset); }
  void Tapped(const Pointer&) override { tapped.Raise(); }

 private:
  Vec2 offset;
};
REGISTER(UIElementDragger);

}  // namespace vym
