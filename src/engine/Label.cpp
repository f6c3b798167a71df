#include "engine/Label.h"

#include "engine/Describe.h"
#include "engine/Layout.h"

namespace engine {

void Label::Describe(Description<Label, Visual>& it) {
  it.Fields(FIELD(text), FIELD(font), FIELD(fontSize), FIELD(markup)).Operations(OPERATION(SetText));
}
REGISTER(Label);

void Label::SetText(std::string next) {
  if (text == next) return;
  text = std::move(next);
  Layout::Changed(node);
  Node::MarkChanged();
}

}  // namespace engine
