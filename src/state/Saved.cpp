/*
 * Chooses the store for a saved value, completes its key and turns lists into comma-separated text
 * and back.
 */
#include "state/Saved.h"

#include "engine/text/Numbers.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/LocalProgressionData.h"
#include "state/ProgressionData.h"

using namespace engine;

namespace vym {

VymPrefs& In(Store store) {
  if (store == Store::Synced) return *GameData::progressionData;
  return *GameData::localProgressionData;
}

// For story 12, part 2, Story{0}Part{1}LastPlayedChapter becomes Story12Part2LastPlayedChapter.
// The part is looked up only if the key contains {1}.
std::string CurrentKey(const std::string& key) {
  int story = GameConstants::currentStoryNumber;
  bool needsPart = key.find("{1}") != key.npos;
  int part = needsPart ? GameConstants::currentPlayingStoryPart : 0;
  return fmt::format(fmt::runtime(key), story, part);
}

// Pieces that are no numbers are dropped, so "3,x,4" gives 3 and 4. The result is never nullopt,
// which the reader for StoryIds relies on when it dereferences it.
std::optional<std::vector<int>> SavedText<std::vector<int>>::Read(const std::string& text) {
  std::vector<int> numbers;
  for (const std::string& piece : SplitList(text, ',')) {
    if (auto number = Numbers::ParseInt(piece)) numbers.push_back(*number);
  }
  return numbers;
}

std::string SavedText<std::vector<int>>::Write(const std::vector<int>& numbers) {
  return fmt::format("{}", fmt::join(numbers, ","));
}

std::optional<StoryIds> SavedText<StoryIds>::Read(const std::string& text) {
  auto numbers = SavedText<std::vector<int>>::Read(text);
  std::erase_if(*numbers, [](int id) { return id <= 0; });
  return StoryIds(numbers->begin(), numbers->end());
}

// Empty pieces count: "a,,b" gives three entries. Entries must not contain a comma, or they come
// back split.
std::optional<std::vector<std::string>> SavedText<std::vector<std::string>>::Read(const std::string& text) {
  std::vector<std::string> texts{""};
  for (char c : text) {
    if (c == ',') {
      texts.emplace_back();
    } else {
      texts.back() += c;
    }
  }
  return texts;
}

std::string SavedText<std::vector<std::string>>::Write(const std::vector<std::string>& texts) {
  return fmt::format("{}", fmt::join(texts, ","));
}

}  // namespace vym
