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
};

}  // namespace vym
