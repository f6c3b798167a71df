#pragma once

#include "engine/tree/Event.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace engine {

// A window onto something larger, which the finger moves: it rolls on when let go, and springs back at its
// edges. Positions from 0 to 1 count from the left and from the bottom: vertical 1 is the top.
class ScrollView : public Component, public Touchable {
 public:
  static void Describe(Description<ScrollView, Component>& it);

  Ref<Node> viewport;  // its own node when there is none
  Ref<Node> content;   // the first child of the viewport when there is none
  bool horizontal = false, vertical = true;
  bool inertia = true, elastic = true;
  Event<Vec2> scrolled;  // with the position from 0 to 1

  void SetContent(Node* next);
  Vec2 Position() const;
  void SetPosition(Vec2 share);
  float HorizontalPosition() const { return Position().x; }
  void SetHorizontalPosition(float share) { SetPosition({share, Position().y}); }
  float VerticalPosition() const { return Position().y; }
  void SetVerticalPosition(float share) { SetPosition({Position().x, share}); }

  // How far it has been moved, in the content's units to the right and down from its beginning.
  Vec2 Offset() const;
  void SetOffset(Vec2 offset);
  // As little as needed until the node is seen.
  void Reveal(const Node* node);

  Vec2 Velocity() const { return velocity; }  // of the offset, in units a second
  void Stop() {
    velocity = {};
    isWheeled = false;
  }
  bool IsDragged() const { return dragging; }

  Touchable* AsTouchable() final { return this; }
  bool LetsThrough(Vec2 at) const override;
  bool WantsTaps() const override { return false; }
  bool WantsDrag(Vec2 direction) const override;
  bool WantsWheel(Vec2 direction) const override;
  void Wheeled(Vec2 way) override;
  void DragBegan(const Pointer& pointer) override;
  void Dragged(const Pointer& pointer) override;
  void DragEnded(const Pointer& pointer) override;

 protected:
  void Created() override;
  void LateFrame() override;
  void Disabled() override;
  Node* View() const { return viewport ? viewport.Get() : node; }
  Node* Content() const { return content ? content.Get() : View()->Child(0); }
  Vec2 HiddenSize() const;  // what of the content does not fit

 private:
  float Roll(float offset, float hidden, float& speed, float seconds) const;

  Vec2 velocity, lastOffset, dragStart, fingerStart, toldPosition;
  bool dragging = false;
  Vec2 wheelGoal;  // the offset that it rolls to
  bool isWheeled = false;
};

}  // namespace engine
