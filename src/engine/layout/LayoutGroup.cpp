/*
 * Holds what groups have in common: padding, spacing, alignment, the choice of children and the
 * arithmetic of placing them. Derived groups take the members, ask where things of a given size
 * start, and place each child from there. The setters report to the layout, which runs the group
 * again later.
 */
#include "engine/layout/LayoutGroup.h"

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

Padding FieldText<Padding>::Read(std::string_view text) {
  auto numbers = ReadNumbers(text);
  if (numbers.size() == 1) return {numbers[0], numbers[0], numbers[0], numbers[0]};
  if (numbers.size() == 4) return {numbers[0], numbers[1], numbers[2], numbers[3]};
  throw BadText("one number was expected, or left top right bottom");
}

void LayoutGroup::Describe(Description<LayoutGroup, LayoutRule>& it) {
  it.Fields(FIELD(padding), FIELD(spacing), FIELD(align));
}
REGISTER(LayoutGroup);

void LayoutGroup::SetPadding(const Padding& next) {
  padding = next;
  Layout::Changed(node);
}

void LayoutGroup::SetSpacing(Vec2 next) {
  spacing = next;
  Layout::Changed(node);
}

void LayoutGroup::SetAlign(Align next) {
  align = next;
  Layout::Changed(node);
}

void LayoutGroup::ChangeSides() {
  std::swap(padding.left, padding.right);
  // SetAlign also reports the change, which covers the swapped padding.
  SetAlign(OtherSide(align));
}

std::vector<Node*> LayoutGroup::Members() const {
  std::vector<Node*> members;
  for (Node* child : node->Children()) {
    bool ignored = false;
    for (Component* component : child->Components()) {
      LayoutPart* part = component->AsLayoutPart();
      ignored |= part && part->IsIgnored();
    }
    if (child->IsActive() && !child->IsDying() && !ignored) members.push_back(child);
  }
  return members;
}

Vec2 LayoutGroup::StartFor(Vec2 thingsSize) const {
  // This turns negative when things are larger than the room; centered things then stand out
  // equally on both sides.
  Vec2 free = node->Size() - padding.Size() - thingsSize;
  return Vec2{padding.left, padding.top} + free * AlignShare();
}

void LayoutGroup::Place(Node* child, Vec2 corner, Vec2 size, Vec2 scale) const {
  // Both anchors sit in the parent's upper left corner, so the size delta is the child's full
  // size.
  child->SetAnchors({0, 1}, {0, 1});
  child->SetSizeDelta(size);
  Vec2 pivot = child->Pivot(), seen = size * scale;
  // Corners count downwards but positions upwards, hence the minus signs. A child of 100 by 50
  // with its pivot in the middle and its corner at (10, 20) goes to (60, -45).
  child->SetAnchoredPosition({corner.x + seen.x * pivot.x, -corner.y - seen.y * (1 - pivot.y)});
}

}  // namespace engine
