#include "rewards/lovemeter/Companion.h"

#include "engine/app/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

void Companion::Describe(Description<Companion, Component>& it) {
  it.Fields(FIELD(awayDirection), FIELD(moveRange), FIELD(speed), FIELD(figure));
}
REGISTER(Companion);

void Companion::Started() {
  node->SetAnchoredPosition({float(awayDirection) * moveRange.y, node->AnchoredPosition().y});
}

void Companion::EachFrame() {
  if (!isComing && !TapAHeartUIController::backMoveState) return;
  Vec2 at = node->AnchoredPosition();
  float far = std::abs(at.x) + (isComing ? -speed : speed) * Clock::Delta();
  far = std::clamp(far, moveRange.x, moveRange.y);
  node->SetAnchoredPosition({float(awayDirection) * far, at.y});
}

void Companion::SetNearCompanion() {
  isComing = false;
  Tween::MoveX(node, float(awayDirection) * moveRange.x, 0.45f).Eased(Ease::OutBack);
}

// The moods of the template, from shy to happy.
void Companion::Feel(float love) {
  int next = love >= 1 ? 3 : love > 0.6f ? 2 : love > 0.15f ? 1 : 0;
  if (next != std::exchange(mood, next)) figure->Feel(mood);
}

}  // namespace vym
