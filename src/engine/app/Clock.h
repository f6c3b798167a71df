#pragma once

#include <cstdint>

#include "engine/app/PerLaunch.h"

namespace engine {

// The only place that knows what time it is. The app advances it once a frame; tests advance it as they like.
class Clock {
 public:
  // Seconds of play: stands still at a scale of 0.
  static double Game() { return now->game; }
  // The same without the scale.
  static double Unscaled() { return now->unscaled; }
  // Seconds since the launch, also those spent in the background.
  static double Real();
  // What this frame added.
  static float Delta() { return now->delta; }
  static float UnscaledDelta() { return now->unscaledDelta; }
  static int64_t Frame() { return now->frame; }

  static float Scale() { return now->scale; }
  static void SetScale(float scale) { now->scale = scale; }

  // The wall clock: milliseconds since 1970, UTC. DateTime gives it as a date.
  static int64_t WallMilliseconds();
  // Minutes that the device's own time is ahead of UTC at that moment.
  static int ZoneMinutes(int64_t wallMilliseconds);

  // A simulated clock starts at this wall time and moves only when it is advanced.
  static void Simulate(int64_t wallMilliseconds, int zoneMinutes = 0);
  static bool IsSimulated() { return now->simulated; }
  static void SetWall(int64_t wallMilliseconds);
  // One frame; at most 0.1 s of it counts as game and unscaled time.
  static void Advance(double seconds);
  // Time in which no frame runs.
  static void PassInBackground(double seconds);

 private:
  struct State {
    double game = 0, unscaled = 0, real = 0;
    float delta = 0, unscaledDelta = 0, scale = 1;
    int64_t frame = 0;
    bool simulated = false;
    int64_t wallAtStart = 0;
    int zoneMinutes = 0;
    int64_t steadyAtStart = 0;
  };
  static inline PerLaunch<State> now;
};

}  // namespace engine
