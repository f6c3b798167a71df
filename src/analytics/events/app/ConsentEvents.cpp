#include "analytics/events/app/ConsentEvents.h"

#include "ads/consent/GoogleCMPHandler.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "analytics/events/app/AdEvents.h"
#include "services/ads/AdNetwork.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"

using services::AdImpression;

namespace vym {

using G = GameConstants;
using E = EventContext;

void ConsentEvents::TriggerCMPEvents() {
  VymFireBaseHelper::LogFireBaseEvent("cmp_flag",
                                      {{"session_count", *G::sessionCount},
                                       {"user_type", G::sessionCount == 1 ? "new" : "updated"},
                                       {"status", GoogleCMPHandler::GetConsent() ? "yes" : "no"}});
}

void ConsentEvents::TriggerGooglePlzWaitEvents(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("please_wait_popup",
                                      {{"button_name", button_name, Optional}, {"action", action}});
}

// --- What ads earned

// Interstitials are all of one placement for the network; the game knows which it was.
static std::string PlacementOf(const AdImpression& seen) {
  return seen.placement == "DefaultInterstitial" ? *E::INT_PlacementID : seen.placement;
}

void ConsentEvents::SendRevenueMeasureToFirebase(const AdImpression& seen) {
  if (!VymFirebaseInitialize::IsFirebaseInited || !seen.revenue) return;
  std::string placement = PlacementOf(seen);
  VymFireBaseHelper::LogEventWithAllParams(
      "ad_impression",
      {{"ad_platform", "ironSource"},
       {"ad_source", seen.network},
       {"ad_unit_name", seen.instance},
       {"ad_format", seen.format},
       {"currency", "USD"},
       {"value", *seen.revenue},
       Common::StoryType(),
       Common::PlayedLast(),
       {"type", G::AnalyticsAdType(placement)},
       {"button_name", *E::INT_ButtonName, AdEvents::ShouldAttachDialogueFreeButtonName(placement)}});
}

void ConsentEvents::AdValueEvent(const AdImpression& seen, double lifetime_revenue) {
  std::string placement = PlacementOf(seen);
  OpenScreens open = E::ScreensForAds();
  VymFireBaseHelper::LogFireBaseEvent("ad_value", {Common::PlayedLast(),
                                                   Common::LastLevel(),
                                                   {"ad_unit", seen.format},
                                                   {"screen_id", *G::screen_id},
                                                   {"revenue", *seen.revenue},
                                                   {"value", *seen.revenue},
                                                   {"currency", "USD"},
                                                   {"precision", seen.precision},
                                                   {"lifetime_revenue", lifetime_revenue},
                                                   Common::StoryType(),
                                                   {"game_screen", E::GetSceneNameForAnalytics()},
                                                   {"minigame", open.minigame, Optional},
                                                   {"minigame_level", open.minigameLevel, Optional},
                                                   {"button_name", *E::INT_ButtonName,
                                                    AdEvents::ShouldAttachDialogueFreeButtonName(placement)},
                                                   {"type", G::AnalyticsAdType(placement)}});
}

void ConsentEvents::LTVCohortEvents(int count, const AdImpression& seen, double lifetime_revenue) {
  VymFireBaseHelper::LogFireBaseEvent(fmt::format("ad_ltv_{}", count),
                                      {Common::Part(),
                                       Common::LastLevel(),
                                       {"lifetime_revenue", lifetime_revenue},
                                       {"game_screen", E::GetSceneNameForAnalytics()},
                                       {"type", G::AnalyticsAdType(seen.placement)}});
}

}  // namespace vym
