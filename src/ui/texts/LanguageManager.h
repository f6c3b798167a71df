#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace vym {

// Whether a story speaks the player's language.
class LanguageManager {
 public:
  static bool CheckForLanguageAvailability(int storyNumber, const std::string& language);
  // When it does not, the player is asked whether to go on in English. Whoever called then listens for the
  // answer, once:
  //   LanguageManager::OnNoLanguageAvailableResponse->Add({this, &Gate::OnNoLanguageResponse});
  static bool IsLanguageAvailable(int storyNumber, const std::string& language);

  static inline engine::PerLaunch<engine::Event<bool>> OnNoLanguageAvailableResponse;
};

}  // namespace vym
