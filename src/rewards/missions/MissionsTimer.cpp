#include "rewards/missions/MissionsTimer.h"

#include "engine/text/DateTime.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

static constexpr const char* startParts[] = {"CurrentYear", "CurrentMonth",  "CurrentDay",
                                             "CurrentHour", "CurrentMinute", "CurrentSeconds"};

void MissionsTimer::Start() const {
  if (IsRunning()) return;
  In(Store::Synced).SetBool(flag, true);
  StartNow();
}

void MissionsTimer::StartNow() const {
  DateTime now = DateTime::Now();
  int parts[] = {now.Year(), now.Month(), now.Day(), now.Hour(), now.Minute(), now.Second()};
  for (size_t i = 0; i < std::size(parts); ++i) In(Store::Device).SetInt(start + startParts[i], parts[i]);
}

void MissionsTimer::End() const { In(Store::Synced).SetBool(flag, false); }

double MissionsTimer::SecondsLeft() const {
  if (!In(Store::Synced).GetBool(flag, false)) return 0;
  int parts[6];
  for (size_t i = 0; i < std::size(parts); ++i) parts[i] = In(Store::Device).GetInt(start + startParts[i], 0);
  auto since = DateTime::Of(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5]);
  double passed = since ? DateTime::Now() - *since : minutes * 60;
  // A clock that was set back would let the player wait for days.
  if (passed < 0) {
    StartNow();
    passed = 0;
  }
  double left = std::max(0., minutes * 60 - passed);
  // So that a clock that is set back later begins no rest anew.
  if (left == 0) End();
  return left;
}

std::string MissionsTimer::Text() const { return SpanText(std::ceil(SecondsLeft()), "hh:mm:ss"); }

}  // namespace vym
