#include "analytics/events/app/NetworkEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "state/GameConstants.h"

namespace vym {

void NetworkEvents::InternetFirebaseEvents() {
  VymFireBaseHelper::LogFireBaseEvent("internet", {"status", int(GameConstants::NetAvailable())}, false);
}

void NetworkEvents::CloseNoInternetPopupEvent(const std::string& source, const std::string& button_name) {
  VymFireBaseHelper::LogFireBaseEvent("no_internet_popup", {{"action", "close"},
                                                            Common::Part(),
                                                            {"level", Place::Topic().Combined()},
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

static void TellOverChapter(const std::string& event, std::vector<EventParms> more) {
  std::vector<EventParms> all{Common::Part(), {"level", GameConstants::LastActiveCombinedChapter}};
  all.insert(all.end(), more.begin(), more.end());
  VymFireBaseHelper::LogFireBaseEvent(event, std::move(all));
}

void NetworkEvents::TriggerNOInternetBadgeEvent() {
  TellOverChapter("get_connecting_to_internet_badge", {{"action", "start"}});
}

void NetworkEvents::TriggerNoInternetGameplayEvent(const std::string& action,
                                                   const std::string& button_name) {
  TellOverChapter("no_internet_popup_gameplay", {{"button_name", button_name}, {"action", action}});
}

void NetworkEvents::ReconnectingPopupEvents(const std::string& source) {
  TellOverChapter("get_reconnecting_to_internet_popup", {{"source", source}});
}

void NetworkEvents::InternetOnEvents(const std::string& source) {
  TellOverChapter("get_internet_on", {{"source", source}});
}

void NetworkEvents::ReconnectTimeCompleteEvents(const std::string& action, const std::string& button_name) {
  TellOverChapter("display_internet_switch_on_popup", {{"button_name", button_name}, {"action", action}});
}

}  // namespace vym
