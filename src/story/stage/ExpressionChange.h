#pragma once

#include <string>
#include <vector>

#include "engine/tree/Component.h"
#include "engine/tree/Node.h"

namespace engine {
class SpriteRenderer;
}

namespace vym {

// Gives a character one of its faces, or its figure that mood, and the glow around it the colour of the mood.
class ExpressionChange : public engine::Component {
 public:
  static void Describe(engine::Description<ExpressionChange, engine::Component>& it);

  void ChangeExpression(int x);
  // For a fade from one face to the next.
  void OnExpressionFadeUpdate(float value);
  void OnExpressionFadeComplete();

  int expression = 0;

 private:
  std::vector<engine::Ref<engine::Node>> expressions;  // the faces, in the order in which stories number them
  std::vector<std::string> expressionColors{"#44D8FFFF", "#008FFFFF", "#FF78BEFF",
                                            "#5E5C5CFF", "#F92727FF", "#FF761EFF"};
  engine::Ref<engine::SpriteRenderer> mood;
};

}  // namespace vym
