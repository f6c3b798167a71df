/*
 * Sets the size of a node from one given side and a ratio of width to height. The given side is
 * the node's own width or height, or the parent's room, and the watched size follows the same
 * choice, so the rule runs again when its input changes.
 */
#include "engine/layout/AspectFitter.h"

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void AspectFitter::Describe(Description<AspectFitter, LayoutRule>& it) {
  it.Fields(FIELD(mode), FIELD(ratio));
}
REGISTER(AspectFitter);

void AspectFitter::SetRatio(float next) {
  ratio = next;
  Layout::Changed(node);
}

Vec2 AspectFitter::WatchedSize() const {
  bool inParent = mode == Mode::FitInParent || mode == Mode::EnvelopeParent;
  return inParent && node->Parent() ? node->Parent()->Size() : node->Size();
}

void AspectFitter::Arrange() {
  if (ratio <= 0 || mode == Mode::None) return;
  Vec2 size = node->Size();
  if (mode == Mode::WidthControlsHeight) return node->SetSize({size.x, size.x / ratio});
  if (mode == Mode::HeightControlsWidth) return node->SetSize({size.y * ratio, size.y});
  if (!node->Parent()) return;
  Vec2 room = node->Parent()->Size();
  // With ratio 1 in a room of 200 by 100, fitting goes by height and gives 100 by 100, enveloping
  // goes by width and gives 200 by 200.
  bool byWidth = (room.x / ratio <= room.y) == (mode == Mode::FitInParent);
  // What is too much is cut off around the pivot.
  node->SetAnchors(node->Pivot(), node->Pivot());
  node->SetAnchoredPosition({});
  node->SetSize(byWidth ? Vec2{room.x, room.x / ratio} : Vec2{room.y * ratio, room.y});
}

}  // namespace engine
