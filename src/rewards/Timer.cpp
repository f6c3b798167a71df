#include "rewards/Timer.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/ServerTimeManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void Timer::Describe(Description<Timer, Component>& it) { it.Fields(FIELD(time), FIELD(onTimerUpdate)); }
REGISTER(Timer);

void Timer::SetTimer(DateTime end) {
  endTime = end;
  written = -1;
  Write(end - DateTime::FromUnix(ServerTimeManager::NOW()));
}

void Timer::ResetTimer() {
  endTime.reset();
  onTimerUpdate.Clear();
  Write(0);
}

void Timer::EachFrame() {
  if (!endTime) return;
  double left = *endTime - DateTime::FromUnix(ServerTimeManager::NOW());
  Write(left);
  if (left > 0) return;
  endTime.reset();
  onTimerUpdate.Raise();
}

// Nobody waits for seconds when there are days.
void Timer::Write(double seconds) {
  int left = int(std::ceil(std::clamp(seconds, 0., 1e8)));
  if (!time || left == std::exchange(written, left)) return;
  constexpr int day = 24 * 3600;
  time->SetText(left < day ? SpanText(left, "hh:mm:ss")
                           : fmt::format("{} {}", left / day, TextLocalization::Get("daytext")));
}

}  // namespace vym
