#pragma once

#include <string>

namespace vym {

// From the app's start to the home screen.
class LaunchEvents {
 public:
  static void TrackUserEvent(const std::string& user);  // "new_user", "returning_user", "updated_user"
  // The list of languages; "select_language" was tapped, or the button.
  static void SelectLanguageEvents(const std::string& action, const std::string& source,
                                   const std::string& select_language = "",
                                   const std::string& button_name = "");
  static void TriggerExitpopupEvents(const std::string& action, const std::string& button_name = "");
};

}  // namespace vym
