/*
 * Holds sizes that are set by hand and reports each change to the layout, so that the groups above
 * ask again. A negative size leaves the answer to the node's other parts.
 */
#include "engine/layout/LayoutElement.h"

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void LayoutElement::Describe(Description<LayoutElement, Component>& it) {
  it.Fields(FIELD(preferred), FIELD(minimum), FIELD(ignored)).Operations(OPERATION(SetIgnored));
}
REGISTER(LayoutElement);

void LayoutElement::SetPreferred(Vec2 size) {
  preferred = size;
  Layout::Changed(node);
}

void LayoutElement::SetMinimum(Vec2 size) {
  minimum = size;
  Layout::Changed(node);
}

void LayoutElement::SetIgnored(bool on) {
  ignored = on;
  Layout::Changed(node);
}

}  // namespace engine
