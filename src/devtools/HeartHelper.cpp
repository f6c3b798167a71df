#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "rewards/lovemeter/Companion.h"
#include "rewards/lovemeter/TapAHeartUIController.h"

using namespace engine;

namespace vym {

// For testers, above the love meter: how fast the two walk, whether they walk back, and a finger that taps.
class HeartHelper : public Component {
 public:
  static void Describe(Description<HeartHelper, Component>& it) {
    it.Operations(OPERATION(SetBack), OPERATION(UpdateSpeed), OPERATION(AutoTap));
  }
  void SetBack(bool on) { TapAHeartUIController::backMoveState = on; }
  void UpdateSpeed(std::string speed) {
    auto typed = Numbers::ParseFloat(speed);
    for (Companion* companion : Scenes::FindAll<Companion>()) {
      if (typed) companion->SetSpeed(*typed);
    }
  }
  void AutoTap() { Start(TapOn()); }

 private:
  Task TapOn() {
    for (int taps = 0; taps < 100; ++taps) {
      Scenes::Find<TapAHeartUIController>()->OnTap();
      co_await Seconds(0.21);
    }
  }
};
REGISTER(HeartHelper);

}  // namespace vym
