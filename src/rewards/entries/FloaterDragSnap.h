#pragma once

#include "engine/motion/Tween.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace vym {

// Can be dragged to either side of the screen, snaps there, and is found there the next time. Its node stands
// in the middle of one that fills the canvas.
class FloaterDragSnap : public engine::Component, public engine::Touchable {
 public:
  static void Describe(engine::Description<FloaterDragSnap, engine::Component>& it);

  // Over the nearest edge, for as long as the page below it moves.
  void StepAside();
  // Other buttons stand where it was: until it was dragged, its place is below them.
  void GoLow(bool on);

  Touchable* AsTouchable() override { return this; }
  bool WantsTaps() const override { return false; }
  bool WantsDrag(engine::Vec2) const override { return true; }
  void DragBegan(const engine::Pointer&) override;
  void Dragged(const engine::Pointer& pointer) override;
  void DragEnded(const engine::Pointer&) override;

 protected:
  void EachFrame() override;

 private:
  engine::Vec2 Place() const;
  // The lowest one where it covers nothing that is written on the page.
  engine::Vec2 LowPlace() const;
  // Where its middle may stand: away from the edges.
  engine::Rect GetCenterBounds() const;
  engine::Vec2 AtNearestSide(engine::Vec2 center) const;
  void Save();
  engine::Tween GoTo(engine::Vec2 center);

  engine::Ref<engine::Node> page;  // that it floats over
  engine::Vec2 room, sizeOfPage;   // other ones need another place
  double asideUntil = 0;           // 0: it is where it belongs
  float snapDuration = 0.25f, edgePadding = 24, topOffset = 200, bottomOffset = 24;
  float fromTop = 745;  // until it was dragged
  bool isLow = false;
};

}  // namespace vym
