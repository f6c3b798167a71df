#include "rewards/hub/SpinWheelPopup.h"

#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "rewards/hub/PickerWheel.h"

using namespace engine;

namespace vym {

void SpinWheelPopup::Describe(Description<SpinWheelPopup, PrizePopup>& it) {
  it.Fields(FIELD(pickerWheel), FIELD(title)).Operations(OPERATION(StartSpin));
}
REGISTER(SpinWheelPopup);

void SpinWheelPopup::SetInfo(const RewardGame& its, Action onClose) {
  pickerWheel->SetInfo(its.Prizes());
  PrizePopup::SetInfo(its, std::move(onClose));
}

void SpinWheelPopup::BeginRound() { pickerWheel->Rest(); }

// The wheel makes room for what it has brought.
void SpinWheelPopup::ShowState(State state) {
  bool alone = state == State::READY;
  constexpr float seconds = 0.4f;
  title->SetActive(alone);
  Tween::KillAll(pickerWheel->node);
  Tween::MoveY(pickerWheel->node, alone ? 20 : 387, seconds).Eased(Ease::OutBack);
  Tween::Scale(pickerWheel->node, alone ? 1 : 0.78f, seconds).Eased(Ease::OutBack);
}

void SpinWheelPopup::StartSpin() {
  if (!CanPlay() || pickerWheel->IsSpinning()) return;
  pickerWheel->Spin({this, &SpinWheelPopup::OnSpinEnd});
  BeganToPlay();
}

void SpinWheelPopup::OnSpinEnd(Reward piece) {
  Win({piece.Amount, piece.type == Reward::Type::COIN ? Reward::Type::COIN : Reward::Type::MOVE}, 1.5f);
}

}  // namespace vym
