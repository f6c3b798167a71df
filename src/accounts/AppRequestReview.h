#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "state/Saved.h"

namespace vym {

// Asks the player for a rating: with the platform's own question, or first with one of ours that leads there.
// Whoever was sent there counts as having rated.
class AppRequestReview {
 public:
  static inline const OnDevice<bool> hasRated{"hasRated"};
  // The questions that were answered.
  static inline const OnDevice<int> RateUsAttempt{"rateUsAttempt", 1};
  // The question is over, whatever the player said.
  static inline engine::PerLaunch<engine::Event<>> OnRateUsPopupClose;

  // The host goes on when it is over; when the host is gone, nobody does.
  static void RequestNativeReviewAndContinue(engine::Component* host);
  static void RequestReview();

  // Shows the platform's question; false when it could not.
  static engine::Task RequestAndLaunch(engine::ActionWith<bool> onComplete);
  static void CountAttempt();

 private:
  static engine::Task AskAndContinue();
};

// Begins it from a screen's own button.
class RateUsScript : public engine::Component {
 public:
  static void Describe(engine::Description<RateUsScript, engine::Component>& it);
  void checkForInAppRateing() { AppRequestReview::RequestReview(); }
};

}  // namespace vym
