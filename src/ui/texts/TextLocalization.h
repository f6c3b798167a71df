#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace vym {

// Every text that the player reads, by its key. Tables are CSV files with the header "KEY" and a column for
// each language, always in the same order; of most keys only the first column and the language's own are
// kept.
class TextLocalization {
 public:
  // The columns of the first table that was loaded.
  static const std::vector<std::string>& AvailableLanguages() { return table->languages; }

  // Adds a table; with _override its texts replace those that are known. False when it is absent or no table.
  static bool Load(std::optional<std::string_view> bytes, const std::string& languageToLoad, bool _override);
  static void Init() { table->dictionary.clear(); }
  static void CleanUp() { table->dictionary.clear(); }

  static bool SelectLanguage(const std::string& alanguage);
  static int GetLanguageIndex(const std::string& code);
  // Where a header names this language or an alias of it, from startIndex on; -1 when it does not.
  static int ResolveLanguageCodeIndex(const std::vector<std::string>& headers, const std::string& code,
                                      int startIndex);
  static std::string GetSelectedLangugage();
  static std::string CurrentLanguage() { return GetSelectedLangugage(); }

  // The text in the player's language, in the first one when that has none, or the key itself.
  static std::string Get(const std::string& key, bool allcaps = false, bool fixArabic = true);
  static std::string Get(const std::string& key, const std::string& language);
  // A literal is a language, not a flag.
  static std::string Get(const std::string& key, const char* language) {
    return Get(key, std::string(language));
  }
  using Texts = std::vector<std::optional<std::string>>;
  static const Texts* GetAll(const std::string& key);
  static bool Exists(const std::string& key) { return GetAll(key) != nullptr; }
  static std::vector<std::string> Keys();
  static std::string ListToString(const std::vector<std::string>& texts);

  // The screen goes on in another language: a story that lacks the player's is read in English. The settings
  // load the scene again instead.
  static engine::PerLaunch<engine::Event<>> LocalizationChanged;

 private:
  struct Table {
    std::map<std::string, Texts, std::less<>> dictionary;
    std::vector<std::string> languages;
    int current = -1;
  };
  static engine::PerLaunch<Table> table;
};

}  // namespace vym
