#include "story/lines/Localization.h"

#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/LocalizableText.h"
#include "state/GameConstants.h"
#include "ui/texts/CSVReader.h"
#include "ui/texts/LanguageMap.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void Localization::Describe(Description<Localization, Component>& it) { it.Fields(FIELD(localizationFile)); }
REGISTER(Localization);

void Localization::Created() {
  SetActiveLanguage(LanguageMap::Shipped().GetCode(GameConstants::currentLanguage, true));
}

void Localization::SetActiveLanguage(const std::string& languageCode, bool forceUpdateSceneText) {
  if (localizationFile.empty()) return;
  localizedStrings->clear();
  auto [known, isNew] = csvDictionary->try_emplace(GameConstants::currentStoryNumber);
  Rows& rows = known->second;
  if (isNew) {
    std::string table = Resources::Text(localizationFile).value_or("");
    CSVReader reader(table);
    while (auto row = reader.ReadCSV()) rows.push_back(std::move(*row));
  }
  if (rows.size() < 2 || rows[0].size() <= standardColumn) return;
  localizationFile.clear();

  int found = TextLocalization::ResolveLanguageCodeIndex(rows[0], languageCode, standardColumn + 1);
  auto column = size_t(found < 0 ? standardColumn : found);
  std::map<std::string, flow::LocalizableText*> texts;
  if (column != standardColumn || forceUpdateSceneText) {
    for (Component* component : Scenes::FindAll<Component>(Hidden::Too)) {
      if (auto* text = dynamic_cast<flow::LocalizableText*>(component)) texts[text->GetStringId()] = text;
    }
  }
  for (size_t i = 1; i < rows.size(); ++i) {
    const auto& row = rows[i];
    if (row.size() <= column || row[column].empty()) continue;
    (*localizedStrings)[row[0]] = row[column];
    if (auto text = texts.find(row[0]); text != texts.end()) text->second->SetStandardText(row[column]);
  }
}

}  // namespace vym
