#include "rewards/entries/FloaterDragSnap.h"

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameData.h"
#include "state/Saved.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// As shares of the canvas, from its middle: the next screen may have another shape.
static const OnDevice<float> FloaterPosX{"FloaterPosX"}, FloaterPosY{"FloaterPosY"};
static const OnDevice<bool> FloaterPosSaved{"FloaterPosSaved"};

static constexpr float sway = 20;  // how far it swings up and down

void FloaterDragSnap::Describe(Description<FloaterDragSnap, Component>& it) {
  it.Fields(FIELD(snapDuration), FIELD(edgePadding), FIELD(topOffset), FIELD(bottomOffset), FIELD(fromTop),
            FIELD(page));
}
REGISTER(FloaterDragSnap);

Vec2 FloaterDragSnap::Place() const {
  Vec2 canvas = node->Parent()->Size();
  if (FloaterPosSaved) return AtNearestSide(Vec2{FloaterPosX, FloaterPosY} * canvas);
  bool facesStandThere = DeviceSize::PictureHeight() < 1;  // on a wide banner
  if (isLow || facesStandThere) return LowPlace();
  return AtNearestSide({node->AnchoredPosition().x, canvas.y / 2 - fromTop});
}

Vec2 FloaterDragSnap::LowPlace() const {
  const Node* canvas = node->Parent();
  Vec2 lowest = AtNearestSide({node->AnchoredPosition().x, -canvas->Size().y});
  Vec2 scale = canvas->World().Scale(), size = (node->Size() + Vec2{0, 2 * sway}) * scale;
  auto texts = page ? page->AllBelow<Label>() : std::vector<Label*>();
  for (Vec2 center = lowest; center.y < lowest.y + canvas->Size().y / 3; center.y += 10) {
    Rect covered{canvas->World() * center - size / 2, size};
    auto isCovered = [&](const Label* text) { return text->node->WorldRect().Overlaps(covered); };
    if (std::ranges::none_of(texts, isCovered)) return center;
  }
  return lowest;
}

void FloaterDragSnap::GoLow(bool on) {
  if (std::exchange(isLow, on) != on && asideUntil == 0 && room.x > 0) GoTo(Place());
}

void FloaterDragSnap::StepAside() {
  bool isAside = asideUntil > 0;
  asideUntil = Clock::Unscaled() + 0.4;
  if (isAside) return;
  Vec2 center = AtNearestSide(node->AnchoredPosition());
  float away = node->Size().x + 2 * edgePadding;
  GoTo({center.x + (center.x < 0 ? -away : away), center.y});
}

void FloaterDragSnap::EachFrame() {
  Vec2 pageNow = page ? page->Size() : Vec2{};
  if (node->Parent() && (node->Parent()->Size() != room || pageNow != sizeOfPage)) {
    room = node->Parent()->Size();
    sizeOfPage = pageNow;
    Tween::KillAll(node);
    node->SetAnchoredPosition(Place());
  }
  if (asideUntil == 0 || Clock::Unscaled() < asideUntil) return;
  asideUntil = 0;
  GoTo(Place());
}

Tween FloaterDragSnap::GoTo(Vec2 center) {
  Tween::KillAll(node);
  return Tween::Move(node, center, snapDuration).Eased(Ease::OutCubic);
}

void FloaterDragSnap::DragBegan(const Pointer&) {
  asideUntil = 0;
  Tween::KillAll(node);
}

void FloaterDragSnap::Dragged(const Pointer& pointer) {
  node->SetAnchoredPosition(node->AnchoredPosition() + pointer.moved / node->Parent()->World().Scale());
}

void FloaterDragSnap::DragEnded(const Pointer&) {
  GoTo(AtNearestSide(node->AnchoredPosition())).OnComplete({this, &FloaterDragSnap::Save});
}

void FloaterDragSnap::Save() {
  Vec2 share = node->AnchoredPosition() / node->Parent()->Size();
  FloaterPosX = share.x;
  FloaterPosY = share.y;
  FloaterPosSaved = true;
  GameData::Save(false);
}

Rect FloaterDragSnap::GetCenterBounds() const {
  Vec2 room = node->Parent()->Size() / 2 - node->Size() / 2;
  Vec2 low = Vec2{edgePadding, bottomOffset} - room, high = room - Vec2{edgePadding, topOffset};
  if (high.y < low.y) high.y = low.y = (high.y + low.y) / 2;
  return {low, high - low};
}

// The exact middle belongs to the left.
Vec2 FloaterDragSnap::AtNearestSide(Vec2 center) const {
  Rect bounds = GetCenterBounds();
  Vec2 low = bounds.min, high = bounds.Max();
  bool left = std::abs(center.x - low.x) <= std::abs(center.x - high.x);
  return {left ? low.x : high.x, std::clamp(center.y, low.y, high.y)};
}

}  // namespace vym
