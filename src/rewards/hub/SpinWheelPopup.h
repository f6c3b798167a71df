#pragma once

#include "rewards/hub/PrizePopup.h"

namespace vym {

class PickerWheel;

// Spin and win.
class SpinWheelPopup : public PrizePopup {
 public:
  static void Describe(engine::Description<SpinWheelPopup, PrizePopup>& it);

  void SetInfo(const RewardGame& game, engine::Action onClose) override;
  void StartSpin();

 protected:
  void BeginRound() override;
  void ShowState(State state) override;
  std::string PlayButton() const override { return "tap_to_spin"; }

 private:
  void OnSpinEnd(Reward piece);

  engine::Ref<PickerWheel> pickerWheel;
  engine::Ref<engine::Node> title;
};

}  // namespace vym
