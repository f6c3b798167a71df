#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace engine {
class Label;
}

namespace vym {

// Who has no moves left gets some after a while, once, also while the app is closed. It goes by the device's
// own clock.
class MovesTimer : public engine::Component {
 public:
  static void Describe(engine::Description<MovesTimer, engine::Component>& it);
  static MovesTimer* Instance() { return *instance; }

  // Seconds until then; not above 0 when the time has come.
  static double TimerCountDown();
  static inline engine::PerLaunch<engine::Event<>> MovesTimeOver;

 protected:
  void Created() override;
  void EachFrame() override;

 private:
  void StartMovesTimer();
  static inline engine::PerLaunch<engine::Ref<MovesTimer>> instance;
};

// Says how long it still takes: "Next in 12:45". Gone while there are moves.
class MovesTimerDisplay : public engine::Component {
 public:
  static void Describe(engine::Description<MovesTimerDisplay, engine::Component>& it);

 protected:
  void EachFrame() override;

 private:
  engine::Ref<engine::Label> timertext;  // its node's parent goes with it
  bool showText = true;                  // else hours, minutes and seconds alone
};

}  // namespace vym
