#include "ui/texts/TextLocalization.h"

#include "engine/app/Log.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"
#include "state/GameConstants.h"

#include "ui/texts/CSVReader.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

PerLaunch<Event<>> TextLocalization::LocalizationChanged;
PerLaunch<TextLocalization::Table> TextLocalization::table;

namespace {
// Codes that name the same language.
const std::vector<std::vector<std::string>> LanguageCodeAliases = {{"KR", "KO"}};

// The texts that offer another language stay in every language.
constexpr std::string_view alwaysKept[] = {
    "change_language_story",  "change_language_game",       "okay",
    "nolanguage_unavailable", "thankyou_for_understanding", "changeto_English_toplay"};
bool SameLetters(std::string_view a, std::string_view b) { return Letters::Upper(a) == Letters::Upper(b); }
}  // namespace

bool TextLocalization::Load(std::optional<std::string_view> bytes, const std::string& languageToLoad,
                            bool _override) {
  if (!bytes) return false;
  CSVReader reader(*bytes);
  auto header = reader.ReadCSV();
  if (!header || header->size() < 2) return false;
  if (header->front() != "KEY") {
    Log::Warning(
        "Invalid localization CSV file. The first value is expected to be 'KEY', followed by language "
        "columns.\nInstead found '{}'",
        header->front());
    return false;
  }
  if (table->languages.empty()) table->languages.assign(header->begin() + 1, header->end());
  size_t count = table->languages.size();
  if (header->size() != count + 1) {
    Log::Warning("Localization file {} does not have the correct amount of languages, expected {} but got {}",
                 languageToLoad, count, header->size() - 1);
  }
  size_t wanted = size_t(GetLanguageIndex(languageToLoad));
  while (auto record = reader.ReadCSV()) {
    if (record->empty()) continue;
    const std::string& key = record->front();
    bool keepAll = wanted == size_t(-1) ||
                   std::find(std::begin(alwaysKept), std::end(alwaysKept), key) != std::end(alwaysKept);
    Texts texts(record->size() - 1);
    for (size_t i = 0; i < texts.size(); ++i) {
      if (keepAll || i == 0 || i == wanted) texts[i] = std::move((*record)[i + 1]);
    }
    if (_override) {
      table->dictionary[key] = std::move(texts);
    } else if (!table->dictionary.try_emplace(key, std::move(texts)).second) {
      Log::Warning("Unable to add '{}' to the Localization dictionary. Found the double in {}", key,
                   languageToLoad);
    }
  }
  return true;
}

bool TextLocalization::SelectLanguage(const std::string& alanguage) {
  table->current = GetLanguageIndex(alanguage);
  return table->current >= 0;
}

int TextLocalization::GetLanguageIndex(const std::string& code) {
  return ResolveLanguageCodeIndex(table->languages, code, 0);
}

int TextLocalization::ResolveLanguageCodeIndex(const std::vector<std::string>& headers,
                                               const std::string& code, int startIndex) {
  if (code.empty()) return -1;
  auto find = [&](const std::vector<std::string>& names) {
    for (size_t i = size_t(std::max(0, startIndex)); i < headers.size(); ++i) {
      for (const std::string& name : names) {
        if (SameLetters(headers[i], name)) return int(i);
      }
    }
    return -1;
  };
  if (int exact = find({code}); exact >= 0) return exact;
  for (const auto& group : LanguageCodeAliases) {
    bool named =
        std::any_of(group.begin(), group.end(), [&](auto& alias) { return SameLetters(alias, code); });
    if (named) return find(group);
  }
  return -1;
}

std::string TextLocalization::GetSelectedLangugage() {
  return table->current >= 0 && size_t(table->current) < table->languages.size()
             ? table->languages[size_t(table->current)]
             : "";
}

const TextLocalization::Texts* TextLocalization::GetAll(const std::string& key) {
  auto found = table->dictionary.find(key);
  return found == table->dictionary.end() ? nullptr : &found->second;
}

// The text of a column, or of the first one when that is empty.
static std::string In(const TextLocalization::Texts& texts, int column) {
  const auto& text = texts[size_t(column)];
  return text && !text->empty() ? *text : texts[0].value_or("");
}

std::string TextLocalization::Get(const std::string& key, bool allcaps, bool fixArabic) {
  const Texts* texts = GetAll(key);
  if (!texts || texts->empty()) return key;
  bool known = table->current >= 0 && size_t(table->current) < texts->size();
  std::string text = In(*texts, known ? table->current : 0);
  if (GameConstants::currentLanguage == "Arabic") {
    return fixArabic && LocalizeConstants::ContainsArabic(text) ? Shaping::ForDisplay(text) : text;
  }
  return allcaps ? Letters::Upper(text) : text;
}

std::string TextLocalization::Get(const std::string& key, const std::string& language) {
  const Texts* texts = GetAll(key);
  int column = GetLanguageIndex(language);
  if (!texts || column < 0 || size_t(column) >= texts->size()) return key;
  if (!SameLetters(language, "Arabic")) return (*texts)[size_t(column)].value_or("");
  std::string text = In(*texts, column);
  return LocalizeConstants::ContainsArabic(text) ? Shaping::ForDisplay(text) : text;
}

std::vector<std::string> TextLocalization::Keys() {
  std::vector<std::string> keys;
  for (const auto& [key, texts] : table->dictionary) keys.push_back(key);
  return keys;
}

std::string TextLocalization::ListToString(const std::vector<std::string>& texts) {
  std::string all;
  for (const std::string& text : texts) all += " " + text;
  return all;
}

}  // namespace vym
