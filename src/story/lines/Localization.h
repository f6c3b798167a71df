#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

// Puts a story into the player's language, as far as its table goes: ids in the first column, the author's
// words in the third, languages from the fourth on.
class Localization : public engine::Component {
 public:
  static void Describe(engine::Description<Localization, engine::Component>& it);

  // Translated texts replace those of the scene; with force, the author's words too.
  void SetActiveLanguage(const std::string& languageCode, bool forceUpdateSceneText = false);
  static inline engine::PerLaunch<std::map<std::string, std::string>> localizedStrings;

 protected:
  void Created() override;

 private:
  using Rows = std::vector<std::vector<std::string>>;
  // Of every story that was opened in this run.
  static inline engine::PerLaunch<std::map<int, Rows>> csvDictionary;
  static constexpr int standardColumn = 2;

  std::string localizationFile;
};

}  // namespace vym
