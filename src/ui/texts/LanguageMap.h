#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct LanguageData {
  std::string language, code;
  std::string name;  // what it calls itself
  RECORD(language, code, name)
};

// The languages by the names that the game stores, and the codes that head the columns of the text tables.
struct LanguageMap {
  std::vector<LanguageData> languageData;
  RECORD(languageData)

  // "English" for an unknown code.
  std::string GetLanguage(const std::string& code) const;
  // "EN" for an unknown name; in capitals or in small letters.
  std::string GetCode(const std::string& language, bool caps) const;
  std::vector<std::string> GetAllCodes() const;
  // What it calls itself: "Deutsch" for "German", as labels show it.
  std::string NameOf(const std::string& language) const;

  // The one that ships with the game.
  static const LanguageMap& Shipped();
};

}  // namespace vym
