#pragma once

#include "engine/PerLaunch.h"

namespace vym {

// The ad service.
class VymAdHelper {
 public:
  // Seconds since the last ad.
  static inline engine::PerLaunch<float> interstitialTimer{0.f};
  // Long enough since the last ad to offer play and earn.
  static bool AdConcentTimerCompleted() { return interstitialTimer >= 60; }
};

}  // namespace vym
