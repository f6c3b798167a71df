#include "ads/AdRevenue.h"

#include <cmath>

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/ConsentEvents.h"
#include "state/Saved.h"

using services::AdImpression;

namespace vym {

static const Synced<float> TotalRevenue{"TotalRevenue"};
static const Synced<int> LtvEventIndex{"LtvEventIndex", -1};  // the last sum that was told
static constexpr int CohortEventValues[] = {1, 2, 3, 4, 5, 10, 20, 30, 40, 50, 100, 200, 300, 400, 500};

void AdRevenue::Listen() {
  services::AdNetwork::OnImpression->Add(engine::ActionWith<AdImpression>::Free(&ImpressionSuccessEvent));
}

void AdRevenue::ImpressionSuccessEvent(AdImpression seen) {
  RecordAdRevenueEvent(seen);
  ConsentEvents::SendRevenueMeasureToFirebase(seen);
}

void AdRevenue::RecordAdRevenueEvent(const AdImpression& seen) {
  if (seen.revenue.value_or(0) <= 0) return;
  float total = TotalRevenue + float(*seen.revenue * 100);
  TotalRevenue = total;
  ConsentEvents::AdValueEvent(seen, total);
  VymFireBaseHelper::UserProperty("ad_ltv", fmt::format("{}", total));
  constexpr int count = int(std::size(CohortEventValues));
  bool isDamaged = LtvEventIndex < -1 || LtvEventIndex >= count;
  for (int i = isDamaged ? 0 : LtvEventIndex + 1; i < count; ++i) {
    if (std::floor(total) < CohortEventValues[i]) break;
    ConsentEvents::LTVCohortEvents(CohortEventValues[i], seen, total);
    LtvEventIndex = i;
  }
}

}  // namespace vym
