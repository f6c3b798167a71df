/*
 * Sizes a node by the wishes that the layout collects from its parts, each direction only if it is
 * switched on. A negative wish leaves that side as it is.
 */
#include "engine/layout/SizeFitter.h"

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void SizeFitter::Describe(Description<SizeFitter, LayoutRule>& it) {
  it.Fields(FIELD(width), FIELD(height), FIELD(fills));
}
REGISTER(SizeFitter);

void SizeFitter::SetFitted(bool fitWidth, bool fitHeight) {
  width = fitWidth;
  height = fitHeight;
  Layout::Changed(node);
}

Vec2 SizeFitter::WatchedSize() const {
  // A node that fills depends on its parent's width too and must have a parent.
  return fills ? node->Size() + node->Parent()->Size() : LayoutRule::WatchedSize();
}

void SizeFitter::Arrange() {
  Vec2 size = node->Size();
  if (float wish = width ? Layout::PreferredWidth(node) : -1; wish >= 0) size.x = wish;
  // Width is settled before this, since the height wished for can depend on it.
  if (float wish = height ? Layout::PreferredHeight(node, size.x) : -1; wish >= 0) size.y = wish;
  if (fills) size.x = std::max(size.x, node->Parent()->Size().x);
  node->SetSize(size);
}

}  // namespace engine
