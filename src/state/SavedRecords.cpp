/*
 * Reads and changes progress that is stored as whole records: chapter levels, unlocked choices,
 * opened ad locks and discount videos. Reading a saved value gives a copy, so each change reads
 * the record, alters the copy and assigns it back; altering the copy alone would be lost. The
 * overloads without story or chapter take the current ones from GameConstants and pass them on.
 * The popup count is the exception: it lives in memory for one launch.
 */
#include "state/SavedRecords.h"

#include "engine/app/Contains.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

namespace vym {

// Where each value is kept, under which key, and what it reads as before it was written.
const Synced<LevelProgress> SavedRecords::levelProgress{"S{}_levelprogress"};
const Synced<StoryDialogueData> SavedRecords::dialogueData{"S{}_dialogueData"};
// Used without Of, so the key follows the current story: the same command id is looked up
// separately in each story.
const Synced<StoryAdLockConsumedData> SavedRecords::adLockConsumedData{"S{0}_adLockConsumedData"};
// One record for all stories, kept on the device only.
const OnDevice<RealayDiscountProgressDataList> SavedRecords::discountData{"discount_data"};

bool StoryDialogueData::isDialogueUnlocked(int chapter, int coinID) const {
  auto found = std::ranges::find(data, chapter, &LevelDialogueData::l);
  return found != data.end() && engine::Contains(found->id, coinID);
}

// Creates the chapter's entry at its first unlock and adds each coin id once. Repeating an unlock
// changes nothing.
void StoryDialogueData::UnlockDialogue(int chapter, int coinID) {
  auto found = std::ranges::find(data, chapter, &LevelDialogueData::l);
  // Inserting may move the vector's storage, so the iterator must be replaced by the one that
  // insert returns.
  if (found == data.end()) found = data.insert(found, {.l = chapter});
  if (!engine::Contains(found->id, coinID)) found->id.push_back(coinID);
}

bool StoryAdLockConsumedData::IsConsumed(const std::string& commandID) const {
  return !commandID.empty() && engine::Contains(consumedCommandIDs, commandID);
}

// Returns true only if the id was added, which tells the caller whether there is anything to
// write. An empty id is refused.
bool StoryAdLockConsumedData::MarkConsumed(const std::string& commandID) {
  if (commandID.empty() || IsConsumed(commandID)) return false;
  consumedCommandIDs.push_back(commandID);
  return true;
}

int RealayDiscountProgressDataList::GetProgress(const std::string& id) const {
  auto found = std::ranges::find(data, id, &RealayDiscountProgressData::item_id);
  return found == data.end() ? 0 : found->progress;
}

// A new entry starts at 0 and is raised right away, so the first call for an item leaves it at 1.
void RealayDiscountProgressDataList::UpdataProgress(const std::string& id) {
  auto found = std::ranges::find(data, id, &RealayDiscountProgressData::item_id);
  if (found == data.end()) found = data.insert(found, {.item_id = id});
  ++found->progress;
}

// Every type but the three named ones, COMPLETED among them, reads the completed level.
int SavedRecords::GetLevelProgress(int story, LevelProgress::TYPE type) {
  LevelProgress progress = levelProgress.Of(story);
  switch (type) {
    case LevelProgress::TYPE::UNLOCK: return progress.unlock;
    case LevelProgress::TYPE::PLAYING: return progress.play;
    case LevelProgress::TYPE::RECENT_COMPLETED: return progress.recentCompelte;
    default: return progress.complete;
  }
}

// With 7 chapters completed, setting COMPLETED to 5 leaves 7, while PLAYING takes the 5, so that
// an earlier chapter can be played again. The other numbers of the record are written back as they
// were.
void SavedRecords::SetLevelProgress(int story, int value, LevelProgress::TYPE type) {
  LevelProgress progress = levelProgress.Of(story);
  switch (type) {
    case LevelProgress::TYPE::UNLOCK: progress.unlock = std::max(progress.unlock, value); break;
    case LevelProgress::TYPE::PLAYING: progress.play = value; break;
    case LevelProgress::TYPE::COMPLETED: progress.complete = std::max(progress.complete, value); break;
    case LevelProgress::TYPE::RECENT_COMPLETED: progress.recentCompelte = value; break;
  }
  levelProgress.Of(story) = progress;
}

// Only the highest completed chapter is stored, so all before it count as completed too: with 7
// stored, chapter 5 is and chapter 8 is not.
bool SavedRecords::HasChapterBeenCompleted(int story, int chapter) {
  return GetLevelProgress(story, LevelProgress::TYPE::COMPLETED) >= chapter;
}

bool SavedRecords::IsChapterCompleted() {
  return HasChapterBeenCompleted(GameConstants::currentStoryNumber, GameConstants::combinedChapterNumber());
}

int SavedRecords::GetRecentCompletedChapter(int story) {
  return GetLevelProgress(story, LevelProgress::TYPE::RECENT_COMPLETED);
}

void SavedRecords::SetRecentCompletedChapter(int story, int chapter) {
  SetLevelProgress(story, chapter, LevelProgress::TYPE::RECENT_COMPLETED);
}

bool SavedRecords::isDialogueUnlocked(int story, int chapter, int coinID) {
  return (*dialogueData.Of(story)).isDialogueUnlocked(chapter, coinID);
}

bool SavedRecords::isDialogueUnlocked(int coinID) {
  return isDialogueUnlocked(GameConstants::currentStoryNumber, GameConstants::combinedChapterNumber(),
                            coinID);
}

// Checking for entries is enough, because UnlockDialogue creates a chapter's entry only together
// with its first coin id.
bool SavedRecords::IsAnyDialogueUnlocked(int story) { return !(*dialogueData.Of(story)).data.empty(); }

void SavedRecords::UnlockDialogue(int story, int chapter, int coinID) {
  StoryDialogueData unlocked = dialogueData.Of(story);
  unlocked.UnlockDialogue(chapter, coinID);
  dialogueData.Of(story) = unlocked;
}

void SavedRecords::UnlockDialogue(int coinID) {
  UnlockDialogue(GameConstants::currentStoryNumber, GameConstants::combinedChapterNumber(), coinID);
}

bool SavedRecords::HasDialogueAdLockBeenConsumed(const std::string& commandID) {
  return (*adLockConsumedData).IsConsumed(commandID);
}

void SavedRecords::MarkDialogueAdLockConsumed(const std::string& commandID) {
  StoryAdLockConsumedData consumed = adLockConsumedData;
  // Writes only when the id is new, sparing the store a write that changes nothing.
  if (consumed.MarkConsumed(commandID)) adLockConsumedData = consumed;
}

int SavedRecords::GetDiscountItemProgress(const std::string& id) { return (*discountData).GetProgress(id); }

void SavedRecords::IncrementDiscountItemProgress(const std::string& id) {
  RealayDiscountProgressDataList items = discountData;
  items.UpdataProgress(id);
  discountData = items;
  GameData::Save(false);
}

// The first call for a story gives 1 whatever count is; later ones add it. With a count of 3 the
// results are 1, 4, 7.
int SavedRecords::IncreaseUnlockPopupCount(int story, int count) {
  auto [entry, first] = unlockPopupCount->try_emplace(story, 1);
  if (!first) entry->second += count;
  return entry->second;
}

}  // namespace vym
