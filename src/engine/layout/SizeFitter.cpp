#include "engine/layout/SizeFitter.h"

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void SizeFitter::Describe(Description<SizeFitter, LayoutRule>& it) { it.Fields(FIELD(width), FIELD(height)); }
REGISTER(SizeFitter);

void SizeFitter::SetFitted(bool fitWidth, bool fitHeight) {
  width = fitWidth;
  height = fitHeight;
  Layout::Changed(node);
}

void SizeFitter::Arrange() {
  Vec2 size = node->Size();
  if (float wish = width ? Layout::PreferredWidth(node) : -1; wish >= 0) size.x = wish;
  if (float wish = height ? Layout::PreferredHeight(node, size.x) : -1; wish >= 0) size.y = wish;
  node->SetSize(size);
}

}  // namespace engine
