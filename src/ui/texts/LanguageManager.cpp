#include "ui/texts/LanguageManager.h"

#include "state/GameConstants.h"
#include "ui/popups/LanguageNotAvailablePopup.h"
#include "ui/popups/PopupManager.h"

namespace vym {

// Every story is written in English, whatever its record lists: that is what players are offered instead.
bool LanguageManager::CheckForLanguageAvailability(int storyNumber, const std::string& language) {
  if (language == "English" || GameConstants::IsMicrodramaStory(storyNumber)) return true;
  auto story = GameConstants::ResolveStoryConfig(storyNumber);
  return !story || story->IsLanguageAvailable(language);
}

bool LanguageManager::IsLanguageAvailable(int storyNumber, const std::string& language) {
  if (CheckForLanguageAvailability(storyNumber, language)) return true;
  if (auto* question =
          PopupManager::Instance().Open<LanguageNotAvailablePopup>("LanguageNotAvailablePopup")) {
    question->SetInfo(language, storyNumber);
    question->Show();
  }
  return false;
}

}  // namespace vym
