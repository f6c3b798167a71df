#include "ui/texts/LanguageMap.h"

#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"

using namespace engine;

namespace vym {

std::string LanguageMap::GetLanguage(const std::string& code) const {
  auto found = std::ranges::find(languageData, code, &LanguageData::code);
  return found == languageData.end() ? "English" : found->language;
}

std::string LanguageMap::GetCode(const std::string& language, bool caps) const {
  auto found = std::ranges::find(languageData, language, &LanguageData::language);
  std::string code = found == languageData.end() ? "EN" : found->code;
  return caps ? Letters::Upper(code) : Letters::Lower(code);
}

std::vector<std::string> LanguageMap::GetAllCodes() const {
  std::vector<std::string> codes;
  for (const LanguageData& entry : languageData) codes.push_back(Letters::Upper(entry.code));
  return codes;
}

std::string LanguageMap::NameOf(const std::string& language) const {
  auto found = std::ranges::find(languageData, language, &LanguageData::language);
  return found == languageData.end() ? language : Shaping::ForDisplay(found->name);
}

const LanguageMap& LanguageMap::Shipped() {
  return Resources::Shipped<LanguageMap>("ScriptableObjects/LanguageMap");
}

}  // namespace vym
