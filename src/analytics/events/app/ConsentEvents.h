#pragma once

#include <string>

namespace services {
struct AdImpression;
}

namespace vym {

// What the player agreed to, and what ads earned.
class ConsentEvents {
 public:
  static void TriggerCMPEvents();
  static void TriggerGooglePlzWaitEvents(const std::string& action, const std::string& button_name = "");

  static void SendRevenueMeasureToFirebase(const services::AdImpression& seen);
  static void AdValueEvent(const services::AdImpression& seen, double lifetime_revenue);
  // The lifetime revenue has reached a threshold.
  static void LTVCohortEvents(int count, const services::AdImpression& seen, double lifetime_revenue);
};

}  // namespace vym
