/*
 * Stacks children below each other when upright, otherwise side by side. Widths are worked out
 * first and heights from them, each in two steps: what the children wish for, then what fits into
 * the room, if the group controls that direction. The sizes passed between these steps are as
 * seen, with the child's scale applied, and only placing turns them back into the child's own. The
 * same steps answer what the group itself would prefer, so nested groups agree with what is
 * arranged later.
 */
#include "engine/layout/StackGroup.h"

#include <numeric>

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void StackGroup::Describe(Description<StackGroup, LayoutGroup>& it) {
  it.Fields(FIELD(reverse), FIELD(controlWidth), FIELD(controlHeight), FIELD(expandWidth),
            FIELD(expandHeight), FIELD(useScale));
}
void VerticalGroup::Describe(Description<VerticalGroup, StackGroup>&) {}
void HorizontalGroup::Describe(Description<HorizontalGroup, StackGroup>&) {}
REGISTER(VerticalGroup);
REGISTER(HorizontalGroup);

namespace {

float Sum(const std::vector<float>& values) { return std::accumulate(values.begin(), values.end(), 0.f); }

// With the gaps between them, or just the largest when they lie side by side.
float Total(const std::vector<float>& extents, bool along, float gap) {
  // An empty list has no largest element, and its size less one would wrap around.
  if (extents.empty()) return 0;
  // Extents of 30 and 50 with a gap of 10 make 90 along the stack, but 50 across it.
  return along ? Sum(extents) + float(extents.size() - 1) * gap
               : *std::max_element(extents.begin(), extents.end());
}

// Short of room, all give up the same share of what they can spare.
void FitAlong(std::vector<float>& extents, const std::vector<float>& least, float room, bool expand) {
  float most = Sum(extents), lowest = Sum(least);
  // Wishes of 100 and 200 with minimums of 50 each, in a room of 200, give a share of 0.5 and so
  // 75 and 125. When nothing can be spared the share is 1, which also avoids dividing by zero.
  float share = most > lowest ? std::clamp((room - lowest) / (most - lowest), 0.f, 1.f) : 1;
  float extra = expand ? std::max(0.f, room - most) / float(extents.size()) : 0;
  for (size_t i = 0; i < extents.size(); ++i) extents[i] = Mix(least[i], extents[i], share) + extra;
}

// Across the stack each child has the whole room to itself, so none gives way to another. The
// minimum wins even where it is larger than the room.
void FitAcross(std::vector<float>& extents, const std::vector<float>& least, float room, bool expand) {
  for (size_t i = 0; i < extents.size(); ++i)
    extents[i] = std::max(least[i], expand ? room : std::min(extents[i], room));
}

}  // namespace

StackGroup::Extents StackGroup::WishedWidths(const std::vector<Node*>& members) const {
  Extents widths;
  for (Node* child : members) {
    float own = controlWidth ? std::max(0.f, Layout::PreferredWidth(child)) : child->Size().x;
    widths.push_back(own * ScaleOf(child).x);
  }
  return widths;
}

StackGroup::Extents StackGroup::WishedHeights(const std::vector<Node*>& members,
                                              const Extents& widths) const {
  Extents heights;
  for (size_t i = 0; i < members.size(); ++i) {
    Vec2 scale = ScaleOf(members[i]);
    // The height is asked for at the child's own width: 50 seen at a scale of 0.5 means 100. A
    // scale of zero has no such width and counts as 0.
    float width = scale.x == 0 ? 0 : widths[i] / scale.x;
    float own =
        controlHeight ? std::max(0.f, Layout::PreferredHeight(members[i], width)) : members[i]->Size().y;
    heights.push_back(own * scale.y);
  }
  return heights;
}

StackGroup::Extents StackGroup::Widths(const std::vector<Node*>& members, float room) const {
  Extents widths = WishedWidths(members), least;
  // Children whose width is not controlled keep it, even if they do not fit. Returning here for no
  // members also keeps the gap count below from wrapping around.
  if (!controlWidth || members.empty()) return widths;
  for (Node* child : members) least.push_back(std::max(0.f, Layout::MinimumSize(child).x) * ScaleOf(child).x);
  if (upright) {
    FitAcross(widths, least, room, expandWidth);
  } else {
    // The gaps are taken off first, since only the rest can be shared out.
    FitAlong(widths, least, room - float(members.size() - 1) * spacing.x, expandWidth);
  }
  return widths;
}

StackGroup::Extents StackGroup::Heights(const std::vector<Node*>& members, const Extents& widths,
                                        float room) const {
  Extents heights = WishedHeights(members, widths), least;
  if (!controlHeight || members.empty()) return heights;
  for (Node* child : members) least.push_back(std::max(0.f, Layout::MinimumSize(child).y) * ScaleOf(child).y);
  if (upright) {
    FitAlong(heights, least, room - float(members.size() - 1) * spacing.y, expandHeight);
  } else {
    FitAcross(heights, least, room, expandHeight);
  }
  return heights;
}

float StackGroup::PreferredWidth() const {
  return padding.Size().x + Total(WishedWidths(Members()), !upright, spacing.x);
}

float StackGroup::PreferredHeight(float width) const {
  auto members = Members();
  // Widths are fitted to the given width first, so that each child is asked for its height at the
  // width it will get. Heights stay as wished, because the room for them is what is being asked.
  Extents widths = Widths(members, width - padding.Size().x);
  return padding.Size().y + Total(WishedHeights(members, widths), upright, spacing.y);
}

void StackGroup::ChangeSides() {
  // Only a row has an order from left to right; a column just has its padding and alignment
  // mirrored. The flip comes first because the base call reports the change.
  if (!upright) reverse = !reverse;
  LayoutGroup::ChangeSides();
}

void StackGroup::Arrange() {
  auto members = Members();
  if (members.empty()) return;
  if (reverse) std::reverse(members.begin(), members.end());
  Vec2 room = node->Size() - padding.Size();
  Extents widths = Widths(members, room.x), heights = Heights(members, widths, room.y);
  Vec2 things{Total(widths, !upright, spacing.x), Total(heights, upright, spacing.y)};

  // Those that expand but keep their own size stand in a slot that is larger than they are.
  float free = upright ? room.y - things.y : room.x - things.x;
  bool slots = upright ? expandHeight && !controlHeight : expandWidth && !controlWidth;
  // Three children of 50 without gaps in a room of 300 leave 150 free, so each slot gets 50 more
  // and is 100 long. Without room to spare there are no slots.
  float slack = slots && free > 0 ? free / float(members.size()) : 0;
  Vec2 spread = upright ? Vec2{0, free} : Vec2{free, 0};
  // Slots use up all the free room, so the stack then starts right at the padding, whatever the
  // alignment.
  Vec2 corner = StartFor(slack > 0 ? things + spread : things);
  for (size_t i = 0; i < members.size(); ++i) {
    Vec2 size{widths[i], heights[i]}, at = corner;
    if (upright) {
      // Across the stack each child is aligned by its own size, so a narrow one can be centered
      // beside wide ones.
      at.x = StartFor(size).x;
      // The alignment acts within the slot: centered, a slack of 50 moves the child by 25, while
      // the next corner moves on by the whole slot and the gap.
      at.y += slack * AlignShare().y;
      corner.y += size.y + slack + spacing.y;
    } else {
      at.y = StartFor(size).y;
      at.x += slack * AlignShare().x;
      corner.x += size.x + slack + spacing.x;
    }
    Vec2 scale = ScaleOf(members[i]);
    // Place applies the scale again, so it gets the child's own size, or 0 where the scale is
    // zero.
    Place(members[i], at, {scale.x == 0 ? 0 : size.x / scale.x, scale.y == 0 ? 0 : size.y / scale.y}, scale);
  }
}

}  // namespace engine
