#include "rewards/pet/PetPopup.h"

#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "rewards/pet/PetFigure.h"

using namespace engine;

namespace vym {

void PetPopup::Describe(Description<PetPopup, Popup>& it) { it.Fields(FIELD(pet), FIELD(content)); }

void PetPopup::SetInfo(Node* home, Action then) {
  from = home;
  onClose = std::move(then);
  Fill();
}

// Its box has a place after the first layout. The store can hide the popup at any moment: tweens go on then.
void PetPopup::Show() {
  Popup::Show();
  pet->node->SetScale(0);
  Tween::Call(this, 0.05f, {this, &PetPopup::ComeOut});
}

void PetPopup::ComeOut() {
  constexpr float seconds = 0.5f;
  pet->node->SetScale(1);
  if (!from) return;
  Tween::MoveWorld(pet->node, from->WorldPosition(), seconds).From().Eased(Ease::OutBack);
  Tween::Scale(pet->node, 0.25f, seconds).From();
}

void PetPopup::CloseThis() {
  constexpr float seconds = 0.35f;
  if (std::exchange(isClosing, true)) return;
  Tween::Fade(content, 0, seconds).OnComplete({this, &PetPopup::End});
  if (!from) return;
  pet->node->SetParent(node, Keep::Place);
  Tween::MoveWorld(pet->node, from->WorldPosition(), seconds).Eased(Ease::InSine);
  Tween::Scale(pet->node, 0.25f, seconds).Eased(Ease::InSine);
}

void PetPopup::End() {
  Popup::Close();
  std::exchange(onClose, {})();
}

}  // namespace vym
