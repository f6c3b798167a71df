/*
 * Moves a content node inside a viewport, by finger, by wheel or by call, and lets it roll on and
 * spring back. The offset is not stored but read from the content's place each time, and each way
 * of moving it ends in SetOffset. The handlers for finger and wheel take down the start, the goal
 * or the new offset; LateFrame does what takes time: it measures the speed of a drag, nears the
 * wheel's goal, or rolls. Stop ends the last two, and LateFrame alone raises the event.
 */
#include "engine/widgets/ScrollView.h"

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Input.h"

namespace engine {

namespace {

constexpr float keptEachSecond = 0.135f;  // of the speed, while it rolls on
constexpr float stretch = 0.55f;          // how easily it is drawn over its edge
constexpr float springTime = 0.1f;        // seconds, about half the way back
constexpr float wheelStep = 160;          // units a notch
constexpr float restSpeed = 5;            // units a second; slower than that is standing still

// How far over the edge it looks when the finger has drawn it this far.
float Stretched(float over, float view) {
  if (view <= 0) return 0;
  // Grows ever more slowly and stays below the size of the view: 100 over in a view of 1000 looks
  // like 52.
  return (1 - 1 / (std::abs(over) * stretch / view + 1)) * view * (over < 0 ? -1.f : 1.f);
}

// Moves a value to its goal like a spring that does not swing, whatever the length of a frame.
float SpringTo(float goal, float value, float& speed, float seconds) {
  float stiffness = 2 / springTime, decay = std::exp(-stiffness * seconds);
  // The exact solution for a critically damped spring, so one long frame gives the same as several
  // short ones. From 100 away and at rest, 0.1 seconds leave (100 + 200) * 0.135, about 41.
  float away = value - goal, push = (speed + stiffness * away) * seconds;
  speed = (speed - stiffness * push) * decay;
  return goal + (away + push) * decay;
}

}  // namespace

void ScrollView::Describe(Description<ScrollView, Component>& it) {
  it.Fields(FIELD(viewport), FIELD(content), FIELD(horizontal), FIELD(vertical), FIELD(inertia),
            FIELD(elastic), FIELD(scrolled))
      .Operations(OPERATION(SetHorizontalPosition), OPERATION(SetVerticalPosition), OPERATION(Stop));
}
REGISTER(ScrollView);

void ScrollView::Created() { toldPosition = Position(); }

void ScrollView::Disabled() {
  dragging = false;
  Stop();
}

void ScrollView::SetContent(Node* next) {
  content = next;
  Stop();
}

Vec2 ScrollView::HiddenSize() const {
  const Node* content = Content();
  if (!content) return {};
  Vec2 more = content->Size() * content->Scale() - View()->Size();
  // Not below 0, since the clamps to this size need an upper limit that is not under their lower
  // one.
  return {std::max(0.f, more.x), std::max(0.f, more.y)};
}

Vec2 ScrollView::Offset() const {
  const Node* content = Content();
  if (!content) return {};
  Rect view = View()->LocalRect(), whole = content->LocalRect();
  Vec2 at = content->LocalPosition(), scale = content->Scale();
  // How far the content's left edge lies left of the view's, and its top above the view's. Its
  // scale counts, a rotation does not.
  return {view.min.x - at.x - whole.min.x * scale.x, at.y + whole.Max().y * scale.y - view.Max().y};
}

void ScrollView::SetOffset(Vec2 offset) {
  Node* content = Content();
  if (!content) return;
  Vec2 way = offset - Offset();
  // More offset to the right takes the content left, more offset down takes it up.
  if (way != Vec2{}) content->SetAnchoredPosition(content->AnchoredPosition() + Vec2{-way.x, way.y});
}

Vec2 ScrollView::Position() const {
  Vec2 hidden = HiddenSize(), offset = Offset();
  // Where nothing is hidden it stands at its beginning, 0 and 1, rather than divide by 0. With 400
  // hidden and an offset of 100, vertical is 0.75.
  return {hidden.x > 0 ? offset.x / hidden.x : 0, hidden.y > 0 ? 1 - offset.y / hidden.y : 1};
}

void ScrollView::SetPosition(Vec2 share) {
  Vec2 hidden = HiddenSize(), offset = Offset();
  Stop();
  if (hidden.x > 0) offset.x = share.x * hidden.x;
  if (hidden.y > 0) offset.y = (1 - share.y) * hidden.y;
  SetOffset(offset);
}

void ScrollView::Reveal(const Node* shown) {
  Affine toView = View()->World().Inverse();
  Rect view = View()->LocalRect(), world = shown->WorldRect();
  Vec2 low = toView * world.min, high = toView * world.Max(), offset = Offset(), hidden = HiddenSize();
  if (low.x < view.min.x) offset.x -= view.min.x - low.x;
  if (high.x > view.Max().x) offset.x += high.x - view.Max().x;
  if (high.y > view.Max().y) offset.y -= high.y - view.Max().y;
  if (low.y < view.min.y) offset.y += view.min.y - low.y;
  // Otherwise the roll would carry the node off again. An axis that is locked keeps its offset
  // below.
  Stop();
  SetOffset({horizontal ? std::clamp(offset.x, 0.f, hidden.x) : Offset().x,
             vertical ? std::clamp(offset.y, 0.f, hidden.y) : Offset().y});
}

// --- The finger

bool ScrollView::LetsThrough(Vec2 at) const {
  return View()->LocalRect().Contains(View()->World().Inverse() * at);
}

bool ScrollView::WantsDrag(Vec2 direction) const {
  return std::abs(direction.x) > std::abs(direction.y) ? horizontal : vertical;
}

// One that has nothing to show leaves the wheel to those around it.
bool ScrollView::WantsWheel(Vec2 direction) const {
  Vec2 hidden = HiddenSize();
  return WantsDrag(direction) && (std::abs(direction.x) > std::abs(direction.y) ? hidden.x : hidden.y) > 0;
}

void ScrollView::Wheeled(Vec2 way) {
  // Notches add up from the goal, not from where the content has come to: three quick ones go 480
  // units. Reckoned before Stop, which clears isWheeled.
  Vec2 hidden = HiddenSize(), offset = Offset(), goal = (isWheeled ? wheelGoal : offset) + way * wheelStep;
  Stop();
  isWheeled = true;
  wheelGoal = {horizontal ? std::clamp(goal.x, 0.f, hidden.x) : offset.x,
               vertical ? std::clamp(goal.y, 0.f, hidden.y) : offset.y};
}

void ScrollView::DragBegan(const Pointer&) {
  Stop();
  dragging = true;
  dragStart = lastOffset = Offset();
  fingerStart = Input::PointerIn(View());
}

void ScrollView::Dragged(const Pointer&) {
  if (!dragging) return;
  Vec2 way = Input::PointerIn(View()) - fingerStart, hidden = HiddenSize(), view = View()->Size();
  auto follow = [this](float wanted, float most, float size) {
    // Reckoned from the start of the drag each time, so that what is stretched is not stretched
    // again with the next move.
    float kept = std::clamp(wanted, 0.f, most);
    return elastic ? kept + Stretched(wanted - kept, size) : kept;
  };
  Vec2 offset = Offset();
  if (horizontal) offset.x = follow(dragStart.x - way.x, hidden.x, view.x);
  if (vertical) offset.y = follow(dragStart.y + way.y, hidden.y, view.y);
  SetOffset(offset);
}

void ScrollView::DragEnded(const Pointer&) {
  dragging = false;
  // Otherwise the velocity that LateFrame measured stays for the roll. Even without inertia an
  // overdrawn edge comes back, starting from rest.
  if (!inertia) Stop();
}

// --- Rolling on

float ScrollView::Roll(float offset, float hidden, float& speed, float seconds) const {
  float edge = std::clamp(offset, 0.f, hidden);
  if (offset != edge) {
    float next = elastic ? SpringTo(edge, offset, speed, seconds) : edge;
    if (std::abs(next - edge) > 0.5f || std::abs(speed) > restSpeed) return next;
    speed = 0;
    return edge;
  }
  // A power of the time, so that the frame rate does not matter: 1000 units a second become 135
  // after one second.
  speed *= std::pow(keptEachSecond, seconds);
  if (std::abs(speed) < restSpeed) speed = 0;
  return offset + speed * seconds;
}

void ScrollView::LateFrame() {
  float seconds = Clock::UnscaledDelta();
  const Pointer& pointer = Input::Current();
  bool rolls = isWheeled || velocity != Vec2{};
  if (pointer.wentDown && rolls && LetsThrough(pointer.at)) Stop();  // caught
  if (dragging) {
    Vec2 now = Offset();
    // Smoothed: at 60 frames a second a sixth of it is new. A finger that rests before it lets go
    // brings it towards 0, so the content does not shoot off.
    if (seconds > 0) velocity = Mix(velocity, (now - lastOffset) / seconds, std::min(1.f, seconds * 10));
    lastOffset = now;
  } else if (isWheeled) {
    Vec2 next = Mix(Offset(), wheelGoal, 1 - std::exp(-12 * seconds));
    isWheeled = (wheelGoal - next).Length() > 0.5f;
    SetOffset(isWheeled ? next : wheelGoal);
  } else {
    Vec2 offset = Offset(), hidden = HiddenSize(), next = offset;
    if (horizontal) next.x = Roll(offset.x, hidden.x, velocity.x, seconds);
    if (vertical) next.y = Roll(offset.y, hidden.y, velocity.y, seconds);
    if (next != offset) SetOffset(next);
  }
  Vec2 position = Position();
  if (position == toldPosition) return;
  toldPosition = position;
  scrolled.Raise(position);
}

}  // namespace engine
