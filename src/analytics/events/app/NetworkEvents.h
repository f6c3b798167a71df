#pragma once

#include <string>

namespace vym {

class NetworkEvents {
 public:
  // Half an event: it goes out when the next one begins.
  static void InternetFirebaseEvents();
  static void CloseNoInternetPopupEvent(const std::string& source, const std::string& button_name = "close");
  // The notice of the title screen; user: "new" or "updated".
  static void CloseNoInternetPopupHomeEvent(const std::string& action, const std::string& user,
                                            const std::string& buttonName = "");

  // The notice over a chapter: it waits, asks, reconnects, and in the end offers the way home.
  static void TriggerNOInternetBadgeEvent();
  static void TriggerNoInternetGameplayEvent(const std::string& action, const std::string& button_name);
  static void ReconnectingPopupEvents(const std::string& source);
  static void InternetOnEvents(const std::string& source);
  static void ReconnectTimeCompleteEvents(const std::string& action, const std::string& button_name);
};

}  // namespace vym
