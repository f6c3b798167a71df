#include "minigames/objects/STPCross.h"

#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void STPCross::Describe(Description<STPCross, Component>& it) { it.Fields(FIELD(cross), FIELD(bg)); }
REGISTER(STPCross);

void STPCross::StartEffect(Vec2 place) {
  node->SetLocalPosition(place);
  node->SetActive(true);
  node->MoveToLast();
  cross->node->SetScale(0.5f);
  bg->node->SetScale(0.4f);
  Tween::Scale(cross->node, 1, 0.75f).Eased(Ease::OutBack);
  Tween::Scale(bg->node, 1.2f, 1.1f).OnComplete({this, &STPCross::End});
}

}  // namespace vym
