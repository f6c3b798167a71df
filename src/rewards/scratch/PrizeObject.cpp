#include "rewards/scratch/PrizeObject.h"

#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"

using namespace engine;

namespace vym {

void PrizeObject::Describe(Description<PrizeObject, Component>& it) {
  it.Fields(FIELD(charImage), FIELD(rays), FIELD(price));
}
REGISTER(PrizeObject);

void PrizeObject::SetInfo(const Sprite& face, const Reward& its, bool wins) {
  reward = its;
  isWinner = wins;
  charImage->SetSprite(face);
  price->Show({reward.Amount, reward.type});
  rays->SetAlpha(0);
}

const Sprite& PrizeObject::Face() const { return charImage->GetSprite(); }

void PrizeObject::SetWin() {
  Tween::Fade(rays, 1, 1).Eased(Ease::OutCubic);
  Tween::PunchScale(node, {0.16f, 0.16f}, 0.6f, 3);
  Template::Find("Effects/Burst").Instantiate(node);
}

void PrizeObject::StepBack() { Tween::Fade(node->Need<CanvasGroup>(), 0.45f, 0.5f); }

}  // namespace vym
