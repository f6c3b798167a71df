#include "browse/search/SearchManager.h"

#include <algorithm>

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/files/Resources.h"
#include "engine/template/FieldText.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

bool SearchManager::CanBeSearched(char32_t letter) {
  std::string_view kind = Letters::Category(letter);
  return kind[0] == 'L' || kind[0] == 'M' || kind == "Nd" || Contains(std::u32string_view(U"'’‘& "), letter);
}

// How words are compared: "Étoiles" is found by "etoi", and "L’Art" by any apostrophe, or none.
static std::string Plain(std::string_view text) {
  std::u32string letters = Letters::CodePoints(text);
  std::erase_if(letters, [](char32_t letter) {
    return !SearchManager::CanBeSearched(letter) || Contains(std::u32string_view(U"'’‘ʼ"), letter);
  });
  return Letters::WithoutAccents(Letters::Lower(Letters::FromCodePoints(letters)));
}

void Trie::Add(std::string_view word) {
  if (!word.empty()) words.push_back(Plain(word));
}

void Trie::Sort() { std::ranges::sort(words); }

bool Trie::SearchPrefix(const std::string& prefix) const {
  auto first = std::ranges::lower_bound(words, prefix);
  return first != words.end() && first->starts_with(prefix);
}

bool Trie::SearchPrefixes(const std::vector<std::string>& prefixes) const {
  return std::ranges::all_of(prefixes, [this](const std::string& prefix) { return SearchPrefix(prefix); });
}

// Chinese, Japanese and Thai are written without blanks: there a word may begin with any letter.
static void AddWords(Trie& story, const std::string& text) {
  for (const std::string& word : SplitList(text, ' ')) {
    story.Add(word);
    std::u32string letters = Letters::CodePoints(word);
    for (size_t i = 1; i < letters.size(); ++i) {
      bool isThai = letters[i] >= 0xE00 && letters[i] < 0xE80;
      bool isEastAsian = letters[i] >= 0x3040 && letters[i] < 0xA000;
      if (isThai || isEastAsian) story.Add(Letters::FromCodePoints({&letters[i], letters.size() - i}));
    }
  }
}

void SearchManager::Init() { Init(Resources::Text("Talevora_Taxonomy").value_or("")); }

void SearchManager::Init(const std::string& table) {
  constexpr size_t firstWord = 3, tags = 3;
  std::vector<std::string> lines = SplitList(table, '\n');
  for (size_t i = 1; i < lines.size(); ++i) {
    std::vector<std::string> fields = SplitList(lines[i], ',');
    auto id = fields.size() < firstWord + tags ? std::nullopt : Numbers::ParseInt(fields[0]);
    auto weight = id ? Numbers::ParseDouble(fields[2]) : std::nullopt;
    if (!weight) {
      if (!lines[i].empty()) Log::Warning("Talevora_Taxonomy: line {} names no story", i + 1);
      continue;
    }
    Trie& story = tries.emplace_back(*id, float(*weight));
    for (size_t field = firstWord; field < fields.size(); ++field) {
      story.Add(fields[field]);
      std::string text = TagText(fields[field]);
      if (text != fields[field]) AddWords(story, text);
    }
    tagMap[*id] = {fields.begin() + firstWord, fields.begin() + firstWord + tags};
    AddWords(story, TextLocalization::Get(fmt::format("story{}name", *id), false, false));
    story.Sort();
  }
  std::ranges::stable_sort(tries, std::greater(), &Trie::weight);
}

std::vector<int> SearchManager::Search(const std::string& query) const {
  std::vector<int> found;
  std::string plain = Plain(query);
  if (plain.empty()) return found;
  std::vector<std::string> typed = SplitList(plain, ' ');
  for (const Trie& story : tries) {
    if (story.SearchPrefixes(typed)) found.push_back(story.ID);
  }
  return found;
}

std::string SearchManager::TagText(const std::string& tag) {
  std::string key = "search_tag_" + Letters::Lower(tag);
  std::ranges::replace(key, ' ', '_');
  return TextLocalization::Exists(key) ? TextLocalization::Get(key, false, false) : tag;
}

const std::vector<std::string>& SearchManager::Tags(int story) const {
  static const std::vector<std::string> none;
  auto tags = tagMap.find(story);
  return tags == tagMap.end() ? none : tags->second;
}

}  // namespace vym
