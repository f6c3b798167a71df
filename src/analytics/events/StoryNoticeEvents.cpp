#include "analytics/events/StoryNoticeEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

void StoryNoticeEvents::StoryLandingPopupEvents(const std::string& action, const std::string& button_name,
                                                const Place& chapter) {
  VymFireBaseHelper::LogFireBaseEvent("display_story_landing_page",
                                      {Common::Part(chapter),
                                       {"level", chapter.chapter},
                                       {"source", *G::featureSource},
                                       {"button_name", button_name, Optional},
                                       {"story_type", EventContext::GetStoryType(chapter.story)},
                                       {"action", action}});
}

void StoryNoticeEvents::DisaplayIncompletePart(const std::string& action, const std::string& button_name,
                                               const std::string& source) {
  VymFireBaseHelper::LogFireBaseEvent("display_incomplete_part_2", {Common::Part(),
                                                                    {"level", EventContext::GetLevelNumber()},
                                                                    {"action", action},
                                                                    {"button_name", button_name, Optional},
                                                                    {"source", source}});
}

void StoryNoticeEvents::TriggerChangeLanguagePopupEvents(const std::string& action,
                                                         const std::string& language_changed,
                                                         const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("change_language_popup", {Common::PlayedLast(),
                                                                {"language_changed", language_changed},
                                                                {"default_language", G::currentLanguage},
                                                                {"action", action},
                                                                {"button_name", button_name, Optional},
                                                                Common::LastLevel()});
}

}  // namespace vym
