#include "analytics/NetworkEvents.h"

#include "analytics/EventContext.h"
#include "core/GameConstants.h"
#include "core/VymFireBaseHelper.h"

namespace vym {

void NetworkEvents::InternetFirebaseEvents() {
  VymFireBaseHelper::LogFireBaseEvent("internet", {"status", int(GameConstants::NetAvailable())}, false);
}

void NetworkEvents::CloseNoInternetPopupEvent(const std::string& source, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("no_internet_popup", {{"action", "close"},
                                                            {"content_name", EventContext::StoryPartName()},
                                                            {"level", GameConstants::combinedChapterNumber()},
                                                            {"button_name", button_name},
                                                            {"source", source}});
}

void NetworkEvents::CloseNoInternetPopupHomeEvent(const std::string& action, const std::string& user,
                                                  const std::string& buttonName) {
  VymFireBaseHelper::LogFireBaseEvent("no_internet_popup", {{"action", action},
                                                            {"button_name", buttonName, Optional},
                                                            {"status", int(GameConstants::NetAvailable())},
                                                            {"user", user},
                                                            {"source", "title_screen"}});
}

}  // namespace vym
