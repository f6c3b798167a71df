#include "minigames/words/WordLevels.h"

#include <unordered_set>

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"

using namespace engine;

namespace vym::WordConnect {

int WordData::LetterAt(Cell cell) const {
  int letter = vertical ? cell.row - rowIndex : cell.col - colIndex;
  return letter >= 0 && letter < Length() && CellOf(letter) == cell ? letter : -1;
}

const WordData* LevelData::GetLevelWordData(const std::string& word) const {
  auto found = std::ranges::find(words, Letters::Lower(word),
                                 [](const WordData& known) { return Letters::Lower(known.word); });
  return found == words.end() ? nullptr : &*found;
}

std::string PackInfo::Place() const {
  std::string name = packName.substr(packName.find('_') + 1);
  return "Backgrounds/Words-" + Letters::Upper(name.substr(0, 1)) + name.substr(1);
}

// A word that stands there twice could never be found.
static void Tidy(LevelData& level) {
  auto order = [](const WordData& word) { return std::pair(word.word.size(), word.word); };
  std::ranges::sort(level.words, {}, order);
  auto twice = std::ranges::unique(level.words, {}, &WordData::word);
  if (!twice.empty()) Log::Error("the level {} has a word twice", level.id);
  level.words.erase(twice.begin(), twice.end());
  std::erase_if(level.words, [](const WordData& word) { return word.word.empty(); });
}

// In levels numbers may be texts, and yes and no are written in many ways.
static int AsNumber(const Json& value) {
  if (value.is_string()) return int(Numbers::ParseDouble(value.get<std::string>()).value_or(0));
  return value.is_number() ? int(value.get<double>()) : 0;
}

static bool AsFlag(const Json& value) {
  if (value.is_boolean()) return value.get<bool>();
  if (!value.is_string()) return !value.is_null() && (value.is_number() || !value.empty());
  std::string text = Letters::Lower(value.get<std::string>());
  return !text.empty() && text != "false";
}

static void Mend(Json& part) {
  for (auto& [key, value] : part.items()) {
    if (Contains(std::array{"type", "rowCount", "colCount", "rowIndex", "colIndex"}, key)) {
      value = AsNumber(value);
    } else if (Contains(std::array{"vertical", "awardCoins"}, key)) {
      value = AsFlag(value);
    } else if (key == "coinIndices") {
      for (Json& index : value) index = AsNumber(index);
    } else if (value.is_structured()) {
      Mend(value);
    }
  }
}

// One that cannot be read takes no other with it.
static std::vector<PackInfo> ReadPacks() {
  std::vector<PackInfo> packs;
  for (int number = 1;; ++number) {
    std::string name = fmt::format("Words/Pack{}", number);
    auto file = Resources::Find(name, {".json"});
    if (!file) return packs;
    try {
      Json json = Json::parse(file->bytes);
      Mend(json);
      PackInfo pack;
      FromJson(json, pack);
      packs.push_back(std::move(pack));
    } catch (const std::exception& e) {
      Log::Error("{} cannot be read: {}", name, e.what());
    }
  }
}

const std::vector<PackInfo>& Catalogue::Packs() {
  static PerLaunch<std::vector<PackInfo>> packs;
  if (packs->empty()) packs = ReadPacks();
  int game = 0;
  if (packs->empty() || packs->front().categoryInfos.front().levels.front().GameLevelNumber) return *packs;
  for (size_t p = 0; p < packs->size(); ++p) {
    auto& categories = (*packs)[p].categoryInfos;
    for (size_t c = 0; c < categories.size(); ++c) {
      for (size_t l = 0; l < categories[c].levels.size(); ++l) {
        LevelData& level = categories[c].levels[l];
        Tidy(level);
        level.PackIndex = int(p);
        level.CategoryIndex = int(c);
        level.LevelIndex = int(l);
        level.GameLevelNumber = ++game;
      }
    }
  }
  return *packs;
}

template <class T>
static const LevelData* Search(T LevelData::*field, const T& value) {
  for (const PackInfo& pack : Catalogue::Packs()) {
    for (const CategoryInfo& category : pack.categoryInfos) {
      auto found = std::ranges::find(category.levels, value, field);
      if (found != category.levels.end()) return &*found;
    }
  }
  return nullptr;
}

const LevelData* Catalogue::Level(int gameLevelNumber) {
  return Search(&LevelData::GameLevelNumber, gameLevelNumber);
}
const LevelData* Catalogue::Find(const std::string& id) { return Search(&LevelData::id, id); }

int Catalogue::LevelCount() { return Packs().back().categoryInfos.back().levels.back().GameLevelNumber; }

bool Catalogue::IsValidWord(const std::string& word) {
  static PerLaunch<std::unordered_set<std::string>> known;
  if (known->empty()) {
    auto file = Resources::Find("Words/Words", {".txt"});
    std::istringstream lines(std::string(file ? file->bytes : ""));
    for (std::string line; std::getline(lines, line);) known->insert(Letters::Lower(line));
  }
  return known->contains(Letters::Lower(word));
}

}  // namespace vym::WordConnect
