#include "engine/app/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace engine {

static int64_t Steady() {
  return std::chrono::duration_cast<std::chrono::microseconds>(
             std::chrono::steady_clock::now().time_since_epoch())
      .count();
}

double Clock::Real() {
  if (now->simulated) return now->real;
  if (now->steadyAtStart == 0) now->steadyAtStart = Steady();
  return double(Steady() - now->steadyAtStart) / 1e6;
}

int64_t Clock::WallMilliseconds() {
  if (now->simulated) return now->wallAtStart + int64_t(now->real * 1000 + 1e-4);
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

int Clock::ZoneMinutes(int64_t wallMilliseconds) {
  if (now->simulated) return now->zoneMinutes;
  std::time_t seconds = std::time_t(wallMilliseconds / 1000);
  std::tm local{};
  localtime_r(&seconds, &local);
  return int(local.tm_gmtoff / 60);
}

void Clock::Simulate(int64_t wallMilliseconds, int zoneMinutes) {
  now->simulated = true;
  now->zoneMinutes = zoneMinutes;
  SetWall(wallMilliseconds);
}

void Clock::SetWall(int64_t wallMilliseconds) {
  now->wallAtStart = wallMilliseconds - int64_t(now->real * 1000 + 1e-4);
}

void Clock::Advance(double seconds) {
  constexpr double longestFrame = 0.1;
  double counted = std::clamp(seconds, 0.0, longestFrame);
  ++now->frame;
  now->real += seconds;
  now->unscaledDelta = float(counted);
  now->delta = float(counted * now->scale);
  now->unscaled += counted;
  now->game += counted * now->scale;
}

void Clock::PassInBackground(double seconds) { now->real += seconds; }

}  // namespace engine
