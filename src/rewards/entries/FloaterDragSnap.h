#pragma once

#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace vym {

// Can be dragged to either side of the screen, snaps there, and is found there the next time. Its node stands
// in the middle of one that fills the canvas.
class FloaterDragSnap : public engine::Component, public engine::Touchable {
 public:
  static void Describe(engine::Description<FloaterDragSnap, engine::Component>& it);

  Touchable* AsTouchable() override { return this; }
  bool WantsTaps() const override { return false; }
  bool WantsDrag(engine::Vec2) const override { return true; }
  void DragBegan(const engine::Pointer&) override;
  void Dragged(const engine::Pointer& pointer) override;
  void DragEnded(const engine::Pointer&) override;

 protected:
  void Started() override;

 private:
  // Where its middle may stand: away from the edges and from what a notch covers.
  engine::Rect GetCenterBounds() const;
  engine::Vec2 AtNearestSide(engine::Vec2 center) const;
  void Save();

  float snapDuration = 0.25f, edgePadding = 24, topOffset = 200, bottomOffset = 320;
  float fromTop = 700;  // until it was dragged
};

}  // namespace vym
