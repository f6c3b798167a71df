#pragma once

#include <optional>

#include "engine/text/DateTime.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// Counts down to a moment of the server's clock. It says when that has come, also if it came while the app or
// the screen was away: then in the first frame afterwards.
class Timer : public engine::Component {
 public:
  static void Describe(engine::Description<Timer, engine::Component>& it);

  void SetTimer(engine::DateTime end);
  // Nobody is told any more.
  void ResetTimer();
  engine::Event<> onTimerUpdate;

 protected:
  void EachFrame() override;

 private:
  void Write(double seconds);

  engine::Ref<engine::Label> time;
  std::optional<engine::DateTime> endTime;
  int written = -1;  // the seconds that are seen
};

}  // namespace vym
