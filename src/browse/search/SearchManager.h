#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/tree/Component.h"

namespace vym {

// The words by which one story is found.
class Trie {
 public:
  Trie(int id, float weight) : ID(id), weight(weight) {}

  // A keyword may be several words; only its beginning is found.
  void Add(std::string_view word);
  void Sort();  // after the last one
  bool SearchPrefix(const std::string& prefix) const;
  bool SearchPrefixes(const std::vector<std::string>& prefixes) const;

  int ID;
  float weight;

 private:
  std::vector<std::string> words;
};

// Finds stories by what the player types, as the table Talevora_Taxonomy has it: the story's number, its
// title for who reads the table, its weight, and its keywords; the first three are its tags. Case and accents
// don't matter. The title in the player's language is found, too.
class SearchManager {
 public:
  // Fills the index with a table, or with the game's own.
  void Init(const std::string& table);
  void Init();

  // Words in any script. Commas and hyphens would part what one looks for.
  static bool CanBeSearched(char32_t letter);
  // Best first: those of which each typed word begins a keyword.
  std::vector<int> Search(const std::string& query) const;
  const std::vector<std::string>& Tags(int story) const;
  // A tag in the player's language, as one types it. Stories are found by it, too.
  static std::string TagText(const std::string& tag);

 private:
  std::vector<Trie> tries;
  std::map<int, std::vector<std::string>> tagMap;
};

}  // namespace vym
