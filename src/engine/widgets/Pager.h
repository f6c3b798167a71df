#pragma once

#include "engine/layout/HasSides.h"
#include "engine/tree/Event.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Touchable.h"

namespace engine {

class Toggle;

// Pages side by side, of which one stands in the middle: a swipe turns to the next, and after the last comes
// the first. The pages are the children of its content.
class Pager : public Component, public Touchable, public HasSides {
 public:
  enum class Turn { Start, Previous, Next, Swipe };

  static void Describe(Description<Pager, Component>& it);

  Ref<Node> content;        // its own node when there is none
  Ref<Node> dots;           // holds one toggle, which is copied for each page
  bool wraps = true;        // the first follows the last
  float step = 1;           // from page to page, in widths of its own
  float every = 0;          // turns by itself after so many seconds; 0: never
  Event<int> changed;       // the page that it turns to
  Event<int, Turn> turned;  // and how
  Event<int> settled;       // it stands still again

  // After pages have come or gone; goes to one without a turn.
  void Refresh(int startPage = 0);
  int Page() const { return page; }
  int PageCount() const { return int(pages.size()); }
  void GoTo(int next);
  void Previous() { TurnTo(goal - 1, Turn::Previous); }
  void Next() { TurnTo(goal + 1, Turn::Next); }
  void ChangeSides() override { way = -way; }
  float Speed() const { return speed; }  // pages a second

  Touchable* AsTouchable() final { return this; }
  bool LetsThrough(Vec2 at) const override;
  bool WantsTaps() const override { return false; }
  bool WantsDrag(Vec2 direction) const override;
  void DragBegan(const Pointer& pointer) override;
  void Dragged(const Pointer& pointer) override;
  void DragEnded(const Pointer& pointer) override;

 protected:
  void Created() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  float Step() const { return step * node->Size().x; }
  void TurnTo(float next, Turn how);
  void Place();
  void ShowDots();

  std::vector<Ref<Node>> pages;
  std::vector<Ref<Toggle>> marks;
  int page = 0;
  // In pages; they run on beyond the last, so that a turn to the first goes on in the same direction.
  float at = 0, goal = 0, speed = 0, dragStart = 0, fingerStart = 0;
  float waited = 0, placedFor = 0;
  float way = 1;  // -1: the second page stands to the left of the first
  bool dragging = false, moving = false;
};

}  // namespace engine
