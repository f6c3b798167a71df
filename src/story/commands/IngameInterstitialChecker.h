#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Action.h"

namespace vym {

// Decides after each line whether an ad comes before the next one.
class IngameInterstitialChecker {
 public:
  // The callback runs at once, or after the ad.
  void CheckForInterstital(const engine::Action& continueCallback) const;
  void SetForAdBreak(const engine::Action& continueCallback) const;
  static bool IsAdDue();
  // A tester wants one after the next line, whatever the rules say.
  static inline engine::PerLaunch<bool> isAskedFor{false};
};

}  // namespace vym
