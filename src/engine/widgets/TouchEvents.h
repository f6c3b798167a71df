#pragma once

#include "engine/tree/Event.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace engine {

// Tells others of every touch on its node.
class TouchEvents : public Component, public Touchable {
 public:
  static void Describe(Description<TouchEvents, Component>& it);

  // Each with the place on the node, in its own units; dragged: with the way since the last time.
  Event<Vec2> pressed, released, tapped, dragBegan, dragged, dragEnded;

  Touchable* AsTouchable() override { return this; }
  void Pressed(const Pointer&) override;
  void Released(const Pointer&) override;
  void Tapped(const Pointer&) override;
  bool WantsDrag(Vec2) const override;
  void DragBegan(const Pointer&) override;
  void Dragged(const Pointer&) override;
  void DragEnded(const Pointer&) override;
};

}  // namespace engine
