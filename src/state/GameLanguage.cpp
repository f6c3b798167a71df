// The language of the game: GameConstants' part of it.

#include "engine/files/Resources.h"
#include "engine/template/Template.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/TextLocalization.h"

namespace vym {

std::string GameConstants::GetLocalizationLanguageCode(const std::string& language) {
  return LanguageMap::Shipped().GetCode(language, true);
}

void GameConstants::LoadLocalization(const std::string& path, const std::string& language) {
  auto table = engine::Resources::Text(path);
  // Callers pass the language's name, but the texts are filed under the code that LanguageMap
  // gives for it.
  TextLocalization::Load(table, GetLocalizationLanguageCode(language), false);
}

void GameConstants::SetLanguage(const std::string& language) {
  currentLanguage = language;
  // Set at every switch, so that leaving Arabic turns the direction back.
  engine::Template::ReadFromRight(language == "Arabic");
  LoadLocalization("UIText", language);
  TextLocalization::SelectLanguage(GetLocalizationLanguageCode(language));
}

void GameConstants::ChangeLanguage(const std::string& language) {
  // Codes are compared, not names: two names with the same code count as no change.
  if (GetLocalizationLanguageCode(language) == TextLocalization::GetSelectedLangugage()) return;
  TextLocalization::CleanUp();
  SetLanguage(language);
  // SetLanguage loads only the UI texts, so those of the stories have to be fetched separately,
  // under the same code.
  GameData::storyConfigManager->LoadStoryLocalization(GetLocalizationLanguageCode(language), false);
}

}  // namespace vym
