#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "state/Saved.h"

namespace vym {

// Asks the player for a rating. Nothing here can show the platform's own question, so it is over at once.
class AppRequestReview {
 public:
  static inline const OnDevice<bool> hasRated{"hasRated"};
  static inline const OnDevice<int> RateUsAttempt{"rateUsAttempt", 1};
  // The question is over, whatever the player said.
  static inline engine::PerLaunch<engine::Event<>> OnRateUsPopupClose;

  static void RequestNativeReviewAndContinue();
};

}  // namespace vym
