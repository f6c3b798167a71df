#include "story/stage/MoveScale.h"

#include "engine/template/Describe.h"
#include "state/GameConstants.h"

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
