#include "ui/StarToggle.h"

#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym::RateSystem {

void StarToggle::Describe(Description<StarToggle, Component>& it) { it.Fields(FIELD(frontPatch)); }
REGISTER(StarToggle);

void StarToggle::SetState(bool on) {
  Tween::KillAll(frontPatch->node);
  frontPatch->node->SetScale(on ? 1 : 0);
}

void StarToggle::SetState(bool on, float delay) {
  Tween::KillAll(frontPatch->node);
  Tween::Scale(frontPatch->node, on ? 1 : 0, 0.3f).Delayed(delay);
}

}  // namespace vym::RateSystem
