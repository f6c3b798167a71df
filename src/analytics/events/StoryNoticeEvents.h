#pragma once

#include <string>

#include "state/Place.h"

namespace vym {

// What popups about a story tell: its own page, its missing second part, its languages.
class StoryNoticeEvents {
 public:
  static void StoryLandingPopupEvents(const std::string& action, const std::string& button_name,
                                      const Place& chapter = Place::Topic());
  static void DisaplayIncompletePart(const std::string& action, const std::string& button_name,
                                     const std::string& source);
  static void TriggerChangeLanguagePopupEvents(const std::string& action, const std::string& language_changed,
                                               const std::string& button_name);
};

}  // namespace vym
