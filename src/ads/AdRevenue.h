#pragma once

#include "services/ads/AdNetwork.h"

namespace vym {

// What all ads that this player saw have earned, in cents. It is told whenever it passes certain sums.
class AdRevenue {
 public:
  static void Listen();

 private:
  static void ImpressionSuccessEvent(services::AdImpression seen);
  static void RecordAdRevenueEvent(const services::AdImpression& seen);
};

}  // namespace vym
