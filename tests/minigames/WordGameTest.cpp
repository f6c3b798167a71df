#include "minigames/words/GameController.h"

#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>

#include "engine/TestApp.h"
#include "engine/app/Contains.h"
#include "engine/files/Resources.h"

using namespace engine;
using namespace vym::WordConnect;

struct WordHost final : IMiniGameHandler {
  int GetReward(int) const override { return 10; }
  void OnLevelComplete(const LevelEnd& end) override { ends.push_back(end); }
  void OnCoinedWordFound(const std::vector<WordData::Cell>& cells) override { coins += int(cells.size()); }
  std::vector<LevelEnd> ends;
  int coins = 0;
};

class WordGameTest : public testing::Test {
 protected:
  WordGameTest() { Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources")); }
  TestApp app;
  WordHost host;
};

// Plays the whole game: every level can be solved, says so once, and leads to the next.
TEST_F(WordGameTest, EveryLevelCanBeSolved) {
  GameController game(host, 0);
  int levels = Catalogue::LevelCount();
  EXPECT_GE(levels, 120);
  ASSERT_TRUE(game.StartLevel(1));
  for (int number = 1; number <= levels; ++number) {
    const LevelData& level = game.Level();
    SCOPED_TRACE(level.id);
    ASSERT_EQ(level.GameLevelNumber, number);
    for (const WordData& word : level.words) {
      std::string left = level.letters;
      for (char letter : word.word) {
        size_t at = left.find(letter);
        ASSERT_NE(at, left.npos) << word.word;
        left.erase(at, 1);
      }
      if (game.IsFound(word)) continue;  // spelled by crossing words
      EXPECT_EQ(game.OnWordSelected(word.word), GameController::Spelled::Correct) << word.word;
    }
    ASSERT_EQ(host.ends.size(), size_t(number));
    game.StartNextLevel();
  }
  EXPECT_EQ(game.Level().GameLevelNumber, 1) << "and from the beginning";
}

// However often it is played, a level brings its coins once, and takes nothing off its category's bar.
TEST_F(WordGameTest, ASolvedLevelPaysNothing) {
  GameController game(host, 1);
  for (int number : {1, 2}) {
    game.StartLevel(number);
    game.OnWordSelected("cat");
    while (game.ShowHint()) {
    }
  }
  ASSERT_EQ(host.ends.size(), 2u);
  EXPECT_EQ(host.ends[0].coins + host.ends[0].extraCoins, 0);
  EXPECT_EQ(host.ends[1].coins + host.ends[1].extraCoins, 10 + 1);
  game.StartLevel(1);
  while (game.ShowHint()) {
  }
  EXPECT_EQ(host.ends.at(2).progress, host.ends[1].progress);
}

// Crossing words agree on their letters, and lie within the board.
TEST_F(WordGameTest, EveryBoardIsACrossword) {
  for (int number = 1; number <= Catalogue::LevelCount(); ++number) {
    const LevelData& level = *Catalogue::Level(number);
    if (level.type != LevelData::Grid) continue;
    std::map<WordData::Cell, char> letters;
    for (const WordData& word : level.words) {
      for (int i = 0; i < word.Length(); ++i) {
        auto cell = word.CellOf(i);
        EXPECT_TRUE(cell.row >= 0 && cell.row < level.rowCount && cell.col >= 0 && cell.col < level.colCount)
            << level.id << " " << word.word;
        EXPECT_EQ(letters.emplace(cell, word.word[size_t(i)]).first->second, word.word[size_t(i)])
            << level.id;
      }
    }
  }
}

// Numbers as texts, yes and no as one likes; a pack that is broken takes none of the others with it.
TEST_F(WordGameTest, LevelsAreReadAsTheyWereWritten) {
  std::filesystem::path written = std::filesystem::temp_directory_path() / "talevora-words" / "Words";
  std::filesystem::create_directories(written);
  std::ofstream(written / "Pack1.json") << "no pack";
  std::ofstream(written / "Pack2.json") << R"({"packName": "words_snow", "categoryInfos": [{"levels": [
      {"id": "a", "type": "0", "letters": "TOP", "rowCount": "3.7", "colCount": 3, "more": [1], "words": [
        {"word": "TOP", "vertical": "True", "rowIndex": "0", "colIndex": 2, "coinIndices": ["1"]},
        {"word": "POT", "vertical": "", "rowIndex": 2}]}]}]})";
  auto source = Resources::Folder(written.parent_path());
  Resources::Mount(source);
  const LevelData* level = Catalogue::Level(1);
  ASSERT_TRUE(level);
  const WordData &across = level->words[0], &down = level->words[1];
  EXPECT_EQ(fmt::format("{} {} {}", Catalogue::PackOf(*level).packName, level->id, level->rowCount),
            "words_snow a 3");
  EXPECT_TRUE(down.vertical && down.colIndex == 2 && Contains(down.coinIndices, 1));
  EXPECT_TRUE(!across.vertical && across.rowIndex == 2);
  EXPECT_GT(Catalogue::LevelCount(), 90) << "the packs after it";
  ExpectErrors("Words/Pack1 cannot be read");
  Resources::Unmount(source);
  std::filesystem::remove_all(written.parent_path());
}

TEST_F(WordGameTest, HintsSpellTheLevelToItsEnd) {
  GameController game(host, 0);
  game.StartLevel(5);
  int letters = 0;
  while (game.ShowHint()) ++letters;
  ASSERT_EQ(host.ends.size(), 1u);
  EXPECT_EQ(game.Play().hintsUsed, letters);
  EXPECT_EQ(host.ends[0].points, 4 * 2) << "letters times the rounded root of 5";
  EXPECT_FALSE(game.ShowHint()) << "a decided level takes none";
  game.SkipLevel();
  EXPECT_EQ(game.Level().GameLevelNumber, 5);
}

TEST_F(WordGameTest, WordsAreJudgedOnce) {
  using enum GameController::Spelled;
  GameController game(host, 0);
  game.StartLevel(1);
  const std::string word = game.Level().words[0].word;
  struct {
    std::string spelled;
    GameController::Spelled result;
  } cases[] = {{word, Correct}, {word, AlreadyFound}, {"zzz", Wrong},
               {"", Nothing},   {"cat", Extra},       {"cat", AlreadyFound}};
  for (const auto& c : cases) EXPECT_EQ(game.OnWordSelected(c.spelled), c.result) << c.spelled;
  EXPECT_EQ(game.Play().wrongWords, 1);
  EXPECT_EQ(game.Play().extraWords, 1);
}
