#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/picture/Geometry.h"

namespace vym::WordConnect {

// A word of a level. On a grid it runs down or across from its first letter's cell; some of its letters may
// lie on coins. In a list all of them do, or none.
struct WordData {
  std::string word;
  bool awardCoins = false, vertical = false;
  int rowIndex = 0, colIndex = 0;
  std::vector<int> coinIndices;
  RECORD(word, awardCoins, vertical, rowIndex, colIndex, coinIndices)

  int Length() const { return int(word.size()); }
  struct Cell {
    int row, col;
    auto operator<=>(const Cell&) const = default;
  };
  Cell CellOf(int letter) const {
    return vertical ? Cell{rowIndex + letter, colIndex} : Cell{rowIndex, colIndex + letter};
  }
  // Which of its letters lies there; -1 for none.
  int LetterAt(Cell cell) const;
};

struct LevelData {
  enum Type { Grid, List };
  std::string id;
  int type = Grid;
  std::string letters;
  std::vector<WordData> words;  // the shortest first, then by the alphabet
  int rowCount = 0, colCount = 0;
  RECORD(id, type, letters, words, rowCount, colCount)

  // Where it stands in the catalogue, from 0; and its number in the whole game and in its category, from 1.
  int PackIndex = 0, CategoryIndex = 0, LevelIndex = 0, GameLevelNumber = 0;
  int CategoryLevelNumber() const { return LevelIndex + 1; }

  // In any case of letters.
  const WordData* GetLevelWordData(const std::string& word) const;
};

struct CategoryInfo {
  std::string displayName;  // a key of the texts
  std::vector<LevelData> levels;
  RECORD(displayName, levels)
};

struct PackInfo {
  std::string packName;  // a key, too
  engine::Color color;
  std::vector<CategoryInfo> categoryInfos;
  RECORD(packName, color, categoryInfos)

  std::string Place() const;  // its background
};

// All packs, in order: "Words/Pack1", "Words/Pack2" and so on.
class Catalogue {
 public:
  static const std::vector<PackInfo>& Packs();
  static int LevelCount();
  // By its number in the game; none beyond the last.
  static const LevelData* Level(int gameLevelNumber);
  static const LevelData* Find(const std::string& id);
  static const PackInfo& PackOf(const LevelData& level) { return Packs()[size_t(level.PackIndex)]; }
  static const CategoryInfo& CategoryOf(const LevelData& level) {
    return PackOf(level).categoryInfos[size_t(level.CategoryIndex)];
  }
  // Whether that is a word, beside those of the levels.
  static bool IsValidWord(const std::string& word);
};

}  // namespace vym::WordConnect
