#include "minigames/objects/STDSpot.h"

#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"

using namespace engine;

namespace vym {

void STDSpot::Describe(Description<STDSpot, Component>& it) {
  it.Fields(FIELD(HintUI), FIELD(FoundUI), FIELD(Cheat), FIELD(idText));
}
REGISTER(STDSpot);

void STDSpot::SetArea(Vec2 size) {
  area = size;
  float ring = std::max(150.f, std::max(size.x, size.y) * 1.15f);
  node->SetSize({ring, ring});
}

float STDSpot::DistanceTo(Vec2 place) const {
  Vec2 away = node->LocalPosition() - place;
  return Vec2{std::max(0.f, std::abs(away.x) - area.x / 2), std::max(0.f, std::abs(away.y) - area.y / 2)}
      .Length();
}

void STDSpot::SetInfo(int id, STATE state) {
  idText->Need<Label>()->SetText(std::to_string(id + 1));
  SetUI(state, false);
}

void STDSpot::SetUI(STATE state, bool animate) {
  currentState = state;
  Cheat->SetActive(false);
  HintUI->node->SetActive(state == STATE::HINT);
  FoundUI->node->SetActive(state == STATE::FOUND);
  if (!animate) return;
  if (state == STATE::FOUND) {
    FoundUI->SetFillAmount(0);
    Tween::Fill(FoundUI, 1, 0.7f);
  } else if (state == STATE::HINT) {
    HintUI->SetAlpha(0);
    Tween::Fade(HintUI, 1, 0.5f);
  }
}

void STDSpot::SetCheat(bool show) { Cheat->SetActive(show && currentState != STATE::FOUND); }

}  // namespace vym
