#include "analytics/events/ChoiceEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

void ChoiceEvents::GobackDressupEvents(const std::string& action, const std::string& button,
                                       const std::string& featureType) {
  bool shown = action == "shown";
  std::string event = shown ? "display_go_back_feature" : "tap_go_back_feature";
  std::vector<EventParms> parameters{Common::Part(),
                                     Common::LastLevel(),
                                     {"action", action},
                                     {"button_name", button, !shown},
                                     {"feature_type", featureType}};
  VymPrefs& store = In(Store::Device);
  const char* known = shown ? EventContext::FtueShownKey : EventContext::FtueTapKey;
  if (store.GetInt(known, 0) == 0) VymFireBaseHelper::LogFireBaseEvent("ftue_" + event, parameters);
  store.SetInt(known, 1);
  VymFireBaseHelper::LogFireBaseEvent(event, parameters);
}

void ChoiceEvents::ParallelTracksFirebaseEvents(int option) {
  VymFireBaseHelper::LogFireBaseEvent(
      "parallel_tracks",
      {Common::Part(), {"level", G::currentChapterNumber}, Common::StoryType(), {"option", option}});
}

}  // namespace vym
