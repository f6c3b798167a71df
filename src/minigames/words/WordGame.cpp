#include "minigames/words/WordGame.h"

#include <cmath>

#include "engine/app/Contains.h"

using namespace engine;

namespace vym::WordConnect {

// --- Levels

bool GameController::StartLevel(int gameLevelNumber) {
  const LevelData* next = Catalogue::Level(gameLevelNumber);
  if (!next) return false;
  level = next;
  play = {};
  for (const WordData& word : level->words) {
    play.hintIndicesUsed[word.word] = std::vector<bool>(size_t(word.Length()));
  }
  isReplayingLevel = IsLevelCompleted(*level);
  isLevelRunning = true;
  return true;
}

void GameController::StartNextLevel() {
  if (!StartLevel(level->GameLevelNumber + 1)) StartLevel(1);
}

void GameController::SkipLevel() {
  if (!isLevelRunning) return;
  LastCompletedLevelNumber = std::max(LastCompletedLevelNumber, level->GameLevelNumber);
  StartNextLevel();
}

int GameController::PointsFor(const LevelData& level) {
  return int(level.letters.size()) * int(std::lround(std::sqrt(level.GameLevelNumber)));
}

// --- Words

bool GameController::IsFound(const WordData& word) const { return Contains(play.foundWords, word.word); }

bool GameController::IsShown(const WordData& word, int letter) const {
  if (IsFound(word)) return true;
  if (level->type == LevelData::Grid) return play.placed.contains(word.CellOf(letter));
  return play.hintIndicesUsed.at(word.word)[size_t(letter)];
}

GameController::Spelled GameController::OnWordSelected(const std::string& word) {
  if (!isLevelRunning || word.empty()) return Spelled::Nothing;
  const WordData* known = level->GetLevelWordData(word);
  Spelled result = Spelled::Wrong;
  if (Contains(play.foundWords, word)) {
    if (known && board) board->ShakeWord(*known);
    return Spelled::AlreadyFound;
  } else if (known) {
    result = Spelled::Correct;
    FoundWord(*known);
  } else if (Catalogue::IsValidWord(word)) {
    result = Spelled::Extra;
    play.extraWords += 1;
    play.foundWords.push_back(word);
    host.OnExtraWordFound(play.extraWords);
  } else {
    play.wrongWords += 1;
  }
  host.OnGameProgress(isReplayingLevel);
  if (result == Spelled::Correct) CheckComplete();
  return result;
}

void GameController::FoundWord(const WordData& word) {
  AwardCoins(word, 0, word.Length());
  play.foundWords.push_back(word.word);
  for (int letter = 0; letter < word.Length(); ++letter) Place(word, letter);
  if (board) board->ShowWord(word);
  ShowCompleted();
}

void GameController::Place(const WordData& word, int letter) {
  if (level->type == LevelData::Grid) play.placed.insert(word.CellOf(letter));
}

// Words that others have spelled by crossing them, or hints letter by letter.
void GameController::ShowCompleted() {
  for (const WordData& word : level->words) {
    if (IsFound(word)) continue;
    bool isWhole = true;
    for (int letter = 0; letter < word.Length(); ++letter) isWhole = isWhole && IsShown(word, letter);
    if (!isWhole) continue;
    play.foundWords.push_back(word.word);
    if (board) board->ShowWord(word);
  }
}

// --- Coins: each is taken once, and a grid that was completed before has none.

bool GameController::HasCoin(const WordData& word, int letter) const {
  if (level->type == LevelData::List) return word.awardCoins;
  if (isReplayingLevel) return false;
  WordData::Cell cell = word.CellOf(letter);
  return std::ranges::any_of(level->words, [cell](const WordData& crossing) {
    int at = crossing.LetterAt(cell);
    return at >= 0 && Contains(crossing.coinIndices, at);
  });
}

void GameController::AwardCoins(const WordData& word, int from, int to) {
  std::vector<WordData::Cell> cells;
  int row = int(&word - level->words.data());
  for (int letter = from; letter < to; ++letter) {
    if (!HasCoin(word, letter) || IsShown(word, letter)) continue;
    cells.push_back(level->type == LevelData::Grid ? word.CellOf(letter) : WordData::Cell{row, letter});
  }
  if (!cells.empty()) host.OnCoinedWordFound(cells);
}

// --- Hints

int GameController::GetHintIndex(const WordData& word) const {
  if (IsFound(word)) return -1;
  for (int letter = 0; letter < word.Length(); ++letter) {
    if (!IsShown(word, letter)) return letter;
  }
  return -1;
}

bool GameController::CanHint() const {
  return isLevelRunning &&
         std::ranges::any_of(level->words, [this](const WordData& word) { return GetHintIndex(word) >= 0; });
}

bool GameController::ShowHint() {
  if (!CanHint()) return false;
  const WordData* best = nullptr;
  for (const WordData& word : level->words) {
    int index = GetHintIndex(word);
    if (index >= 0 && (!best || index < GetHintIndex(*best))) best = &word;
  }
  int letter = GetHintIndex(*best);
  AwardCoins(*best, letter, letter + 1);
  play.hintIndicesUsed[best->word][size_t(letter)] = true;
  Place(*best, letter);
  play.hintsUsed += 1;
  if (board) board->ShowLetterForHint(*best, letter);
  ShowCompleted();
  CheckComplete();
  return true;
}

// --- The end of a level

void GameController::CheckComplete() {
  if (!std::ranges::all_of(level->words, [this](const WordData& word) { return IsFound(word); })) return;
  isLevelRunning = false;
  int number = level->GameLevelNumber, of = int(Catalogue::CategoryOf(*level).levels.size());
  LevelEnd end{.level = level,
               .isReplay = isReplayingLevel,
               .isLast = number == Catalogue::LevelCount(),
               .points = PointsFor(*level),
               .coins = host.GetReward(number),
               .extraCoins = play.extraWords,
               .progressBefore = float(level->LevelIndex) / float(of),
               .progress = float(level->CategoryLevelNumber()) / float(of)};
  LastCompletedLevelNumber = std::max(LastCompletedLevelNumber, number);
  GamePoints += end.points;
  host.OnLevelComplete(end);
}

}  // namespace vym::WordConnect
