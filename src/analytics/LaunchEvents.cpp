#include "analytics/LaunchEvents.h"

#include "analytics/VymFireBaseHelper.h"
#include "state/GameConstants.h"

namespace vym {

void LaunchEvents::TrackUserEvent(const std::string& user) {
  VymFireBaseHelper::LogFireBaseEvent("users", {{"source", "Normal"}, {"type", user}});
}

void LaunchEvents::TriggerExitpopupEvents(const std::string& action, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("exit_game_popup",
                                      {{"content_name", GameConstants::GetLastPlayedContentName()},
                                       {"action", action},
                                       {"button_name", button_name, Optional},
                                       {"level", GameConstants::currentChapterNumber}});
}

}  // namespace vym
