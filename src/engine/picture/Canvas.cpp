#include "engine/picture/Canvas.h"

#include "engine/app/Screen.h"
#include "engine/template/Describe.h"

namespace engine {

void Canvas::Describe(Description<Canvas, Component>& it) {
  it.Fields(FIELD(reference), FIELD(match), FIELD(order));
}
REGISTER(Canvas);

float Canvas::ScaleFactor() const {
  Vec2 factors = Vec2(Screen::SafeArea().size) / reference;
  if (!match) return std::min(factors.x, factors.y);
  // Between the two, halfway means the same for a screen twice as wide and one half as wide.
  return std::pow(factors.x, 1 - *match) * std::pow(factors.y, *match);
}

void Canvas::Fit() {
  float factor = ScaleFactor();
  Rect room = Screen::SafeArea();
  node->SetAnchors({0, 0}, {0, 0});
  node->SetPivot({0.5f, 0.5f});
  node->SetSizeDelta(room.size / factor);
  node->SetScale(factor);
  node->SetAnchoredPosition(room.min + room.size / 2);
}

void Canvas::Created() {
  Fit();
  Screen::OnChanged->Add({this, &Canvas::Fit});
}

void Canvas::Enabled() { running->push_back(this); }
void Canvas::Disabled() { std::erase(*running, this); }

const std::vector<Canvas*>& Canvas::InDrawingOrder() {
  ordered->clear();
  for (Canvas* canvas : *running) {
    const Node* above = canvas->node->Parent();
    if (above && above->GetAbove<Canvas>()) continue;
    ordered->insert(std::ranges::upper_bound(*ordered, canvas->order, {}, &Canvas::order), canvas);
  }
  return *ordered;
}

}  // namespace engine
