#include "story/stage/ExpressionChange.h"

#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void ExpressionChange::Describe(Description<ExpressionChange, Component>& it) {
  it.Fields(FIELD(expressions), FIELD(expressionColors), FIELD(mood)).Operations(OPERATION(ChangeExpression));
}
REGISTER(ExpressionChange);

void ExpressionChange::ChangeExpression(int x) {
  expression = x;
  for (size_t i = 0; i < expressions.size(); ++i) {
    if (expressions[i]) expressions[i]->SetActive(int(i) == x);
  }
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) figure->Feel(x);
  bool hasColor = x >= 0 && size_t(x) < expressionColors.size();
  if (mood && hasColor) mood->SetColor(ReadColor(expressionColors[size_t(x)]));
}

void ExpressionChange::OnExpressionFadeUpdate(float value) {
  if (expression < 0 || size_t(expression) >= expressions.size()) return;
  if (auto* face = expressions[size_t(expression)]->Get<SpriteRenderer>()) face->SetColor({1, 1, 1, value});
}

void ExpressionChange::OnExpressionFadeComplete() {
  if (!expressions.empty()) expressions.front()->SetActive(false);
}

}  // namespace vym
