#pragma once

#include <string>

#include "engine/LayoutPart.h"
#include "engine/Visual.h"

namespace engine {

// A text on the screen.
class Label : public Visual, public LayoutPart {
 public:
  static void Describe(Description<Label, Visual>& it);

  const std::string& Text() const { return text; }
  void SetText(std::string next);

  std::string font;
  float fontSize = 46;
  bool markup = true;  // off: tags are plain text, as for what players type

  void Draw(Painter& painter) override {}
  LayoutPart* AsLayoutPart() override { return this; }

 private:
  std::string text;
};

}  // namespace engine
