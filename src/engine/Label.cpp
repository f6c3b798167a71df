/*
 * Passes a label's settings to a text layout that is read on demand and placed in the node's size,
 * and tells the node when something shown has changed.
 */
#include "engine/Label.h"

#include "engine/Describe.h"
#include "engine/Layout.h"

namespace engine {

void Label::Describe(Description<Label, Visual>& it) {
  it.Fields(FIELD(text), FIELD(font), FIELD(fontSize), FIELD(bestFit), FIELD(minSize), FIELD(maxSize),
            FIELD(align), FIELD(wrap), FIELD(shorten), FIELD(lineSpacing), FIELD(markup),
            FIELD(visibleCharacters), FIELD(advanced))
      .Operations(OPERATION(SetText));
}
REGISTER(Label);

void Label::Changed() {
  Layout::Changed(node);
  Node::MarkChanged();
}

void Label::SetVisibleCharacters(int count) {
  // Only a different count marks the node; unlike Changed, this leaves Layout::Changed out.
  if (std::exchange(visibleCharacters, count) != count) Node::MarkChanged();
}

TextLayout& Label::Read() const {
  layout.Read(text, {font, fontSize, align, wrap, shorten, markup, bestFit, minSize, maxSize, lineSpacing});
  return layout;
}

TextLayout& Label::Placed() const {
  Read().Place(node->Size());
  return layout;
}

void Label::Draw(Painter&) {}

}  // namespace engine
