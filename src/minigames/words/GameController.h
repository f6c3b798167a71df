#pragma once

#include <map>
#include <set>

#include "engine/tree/Action.h"
#include "minigames/words/WordLevels.h"

namespace vym::WordConnect {

// How the play of a level stands.
struct LevelSaveData {
  std::vector<std::string> foundWords;  // extra ones, too
  std::map<std::string, std::vector<bool>> hintIndicesUsed;
  std::set<WordData::Cell> placed;  // cells of a grid whose letter is seen
  int extraWords = 0, wrongWords = 0, shuffleUsed = 0, hintsUsed = 0;
};

// What a finished level was worth: one that was completed before only points.
struct LevelEnd {
  const LevelData* level = nullptr;
  bool isReplay = false, isLast = false;
  int points = 0, coins = 0, extraCoins = 0;
  float progressBefore = 0, progress = 0;  // of the category
};

// Who shows the board. Each is told after it has happened.
class IWordBoard {
 public:
  virtual ~IWordBoard() = default;
  virtual void ShowWord(const WordData& word) = 0;
  virtual void ShowLetterForHint(const WordData& word, int letter) = 0;
  virtual void ShakeWord(const WordData& word) = 0;
};

// Who plays it: the hub's popup, or a test. The game keeps no wallet and no progress of its own.
class IMiniGameHandler {
 public:
  virtual ~IMiniGameHandler() = default;
  virtual int GetReward(int gameLevelNumber) const = 0;
  virtual void OnGameProgress(bool isReplay) {}
  virtual void OnLevelComplete(const LevelEnd& end) {}
  virtual void OnExtraWordFound(int extraWords) {}
  virtual void OnCoinedWordFound(const std::vector<WordData::Cell>& cells) {}
};

// The rules of word connect, without a screen.
class GameController {
 public:
  enum class Spelled { Nothing, Correct, Extra, AlreadyFound, Wrong };

  GameController(IMiniGameHandler& host, int lastCompletedLevel)
      : LastCompletedLevelNumber(lastCompletedLevel), host(host) {}
  IWordBoard* board = nullptr;

  // Begins with nothing found. False beyond the last level.
  bool StartLevel(int gameLevelNumber);
  // After the last one comes the first again.
  void StartNextLevel();
  // The level counts as completed, without a reward.
  void SkipLevel();
  bool IsRunning() const { return isLevelRunning; }
  const LevelData& Level() const { return *level; }
  const LevelSaveData& Play() const { return play; }

  Spelled OnWordSelected(const std::string& word);
  // Hints: the next letter of the word that shows the fewest, the letter of one cell, or several by chance.
  // False when there was none to show.
  bool ShowHint();
  bool ShowTargetHint(WordData::Cell cell);
  bool ShowMultiHint(int letters);
  bool CanHint() const;
  void CountShuffle() { play.shuffleUsed += 1; }
  bool IsFound(const WordData& word) const;
  bool IsShown(const WordData& word, int letter) const;
  bool HasCoin(const WordData& word, int letter) const;
  // Where it stands on the board; in a list the word's row and the letter.
  WordData::Cell CellOf(const WordData& word, int letter) const;

  int LastCompletedLevelNumber;
  int GamePoints = 0;
  bool IsLevelCompleted(const LevelData& level) const {
    return level.GameLevelNumber <= LastCompletedLevelNumber;
  }
  bool IsLevelLocked(const LevelData& level) const {
    return level.GameLevelNumber > LastCompletedLevelNumber + 1;
  }
  // Letters times the rounded root of the level's number.
  static int PointsFor(const LevelData& level);

 private:
  void FoundWord(const WordData& word);
  void Reveal(const WordData& word, int letter);
  bool RevealAt(WordData::Cell cell);
  void Place(const WordData& word, int letter);
  void ShowCompleted();
  void CheckComplete();
  int GetHintIndex(const WordData& word) const;  // -1: it needs none
  void AwardCoins(const WordData& word, int from, int to);

  IMiniGameHandler& host;
  const LevelData* level = nullptr;
  LevelSaveData play;
  bool isLevelRunning = false, isReplayingLevel = false;
};

}  // namespace vym::WordConnect
