#include "minigames/words/GameController.h"

#include <cmath>

#include "engine/app/Contains.h"
#include "engine/app/Random.h"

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

WordData::Cell GameController::CellOf(const WordData& word, int letter) const {
  if (level->type == LevelData::Grid) return word.CellOf(letter);
  return {int(&word - level->words.data()), letter};
}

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
    if (!isReplayingLevel) host.OnExtraWordFound(play.extraWords);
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
  for (int letter = from; letter < to; ++letter) {
    if (HasCoin(word, letter) && !IsShown(word, letter)) cells.push_back(CellOf(word, letter));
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

void GameController::Reveal(const WordData& word, int letter) {
  AwardCoins(word, letter, letter + 1);
  play.hintIndicesUsed[word.word][size_t(letter)] = true;
  Place(word, letter);
  play.hintsUsed += 1;
  if (board) board->ShowLetterForHint(word, letter);
  ShowCompleted();
}

bool GameController::ShowHint() {
  if (!CanHint()) return false;
  const WordData* best = nullptr;
  for (const WordData& word : level->words) {
    int index = GetHintIndex(word);
    if (index >= 0 && (!best || index < GetHintIndex(*best))) best = &word;
  }
  Reveal(*best, GetHintIndex(*best));
  CheckComplete();
  return true;
}

bool GameController::RevealAt(WordData::Cell cell) {
  for (const WordData& word : level->words) {
    for (int letter = 0; letter < word.Length(); ++letter) {
      if (CellOf(word, letter) != cell || IsShown(word, letter)) continue;
      Reveal(word, letter);
      return true;
    }
  }
  return false;
}

bool GameController::ShowTargetHint(WordData::Cell cell) {
  if (!isLevelRunning || !RevealAt(cell)) return false;
  CheckComplete();
  return true;
}

bool GameController::ShowMultiHint(int letters) {
  if (!CanHint()) return false;
  std::set<WordData::Cell> hidden;
  for (const WordData& word : level->words) {
    for (int letter = 0; letter < word.Length(); ++letter) {
      if (!IsShown(word, letter)) hidden.insert(CellOf(word, letter));
    }
  }
  std::vector<WordData::Cell> drawn(hidden.begin(), hidden.end());
  Random::Shuffle(drawn);
  drawn.resize(std::min(drawn.size(), size_t(letters)));
  for (WordData::Cell cell : drawn) RevealAt(cell);
  CheckComplete();
  return true;
}

// --- The end of a level

void GameController::CheckComplete() {
  if (!std::ranges::all_of(level->words, [this](const WordData& word) { return IsFound(word); })) return;
  isLevelRunning = false;
  int number = level->GameLevelNumber, reached = std::max(LastCompletedLevelNumber, number);
  auto shareOfCategory = [this](int completed) {
    int before = level->GameLevelNumber - level->CategoryLevelNumber();
    return std::clamp(float(completed - before) / float(Catalogue::CategoryOf(*level).levels.size()), 0.0f,
                      1.0f);
  };
  LevelEnd end{.level = level,
               .isReplay = isReplayingLevel,
               .isLast = number == Catalogue::LevelCount(),
               .points = PointsFor(*level),
               .coins = isReplayingLevel ? 0 : host.GetReward(number),
               .extraCoins = isReplayingLevel ? 0 : play.extraWords,
               .progressBefore = shareOfCategory(LastCompletedLevelNumber),
               .progress = shareOfCategory(reached)};
  LastCompletedLevelNumber = reached;
  GamePoints += end.points;
  host.OnLevelComplete(end);
}

}  // namespace vym::WordConnect
