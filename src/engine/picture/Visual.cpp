#include "engine/picture/Visual.h"

#include "engine/template/Describe.h"

namespace engine {

void Visual::Describe(Description<Visual, Component>& it) { it.Fields(FIELD(color), FIELD(catchesTouch)); }

void Visual::SetColor(Color next) {
  if (color == next) return;
  color = next;
  Node::MarkChanged();
}

}  // namespace engine
