#include "analytics/events/app/LaunchEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

namespace vym {

void LaunchEvents::TrackUserEvent(const std::string& user) {
  VymFireBaseHelper::LogFireBaseEvent("users", {{"source", "Normal"}, {"type", user}});
}

void LaunchEvents::SelectLanguageEvents(const std::string& action, const std::string& source,
                                        const std::string& select_language, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("display_language",
                                      {{"content_name", GameConstants::GetLastPlayedContentName()},
                                       {"level", GameConstants::LastActiveCombinedChapter},
                                       {"select_language", select_language, Optional},
                                       {"source", source},
                                       {"button_name", button_name, Optional},
                                       Common::StoryType(),
                                       {"action", action}});
}

void LaunchEvents::TriggerExitpopupEvents(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("exit_game_popup",
                                      {{"content_name", GameConstants::GetLastPlayedContentName()},
                                       {"action", action},
                                       {"button_name", button_name, Optional},
                                       {"level", GameConstants::currentChapterNumber}});
}

}  // namespace vym
