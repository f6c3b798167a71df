#include "story/MoveScale.h"

#include "core/GameConstants.h"
#include "engine/Describe.h"

using namespace engine;

namespace vym {

void MoveScale::Describe(Description<MoveScale, Component>& it) {}
REGISTER(MoveScale);

void MoveScale::characterTweenOverTime(Vec2 position, Vec2 scale, float time) {
  if (GameConstants::SKIP_DIALOGUE_DEBUG) return;
  moving.Kill();
  scaling.Kill();
  moving = Tween::MoveLocal(node, position, time);
  scaling = Tween::Scale(node, scale, time);
}

}  // namespace vym
