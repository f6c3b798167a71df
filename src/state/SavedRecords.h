#pragma once

#include <map>

#include "engine/app/PerLaunch.h"
#include "state/Saved.h"

namespace vym {

// How far a story has been unlocked and played. Chapters are counted across parts.
struct LevelProgress {
  enum class TYPE { UNLOCK, PLAYING, COMPLETED, RECENT_COMPLETED };
  int unlock = 0, play = 0, complete = 0, recentCompelte = 0;
  RECORD(unlock, play, complete, recentCompelte)
};

// The paid choices that were unlocked in one chapter, by their coin ids.
struct LevelDialogueData {
  std::vector<int> id;
  int l = 0;
  RECORD(id, l)
};

struct StoryDialogueData {
  std::vector<LevelDialogueData> data;
  RECORD(data)
  bool isDialogueUnlocked(int chapter, int coinID) const;
  void UnlockDialogue(int chapter, int coinID);
};

// The choice menus whose free option was already opened with an ad.
struct StoryAdLockConsumedData {
  std::vector<std::string> consumedCommandIDs;
  RECORD(consumedCommandIDs)
  bool IsConsumed(const std::string& commandID) const;
  bool MarkConsumed(const std::string& commandID);
};

// Videos watched towards the discount of an item.
struct RealayDiscountProgressData {
  std::string item_id;
  int progress = 0;
  RECORD(item_id, progress)
};

struct RealayDiscountProgressDataList {
  std::vector<RealayDiscountProgressData> data;
  RECORD(data)
  int GetProgress(const std::string& id) const;
  void UpdataProgress(const std::string& id);
};

// The progress that is kept as records, one for each story; used through GameConstants. Nothing keeps a copy,
// so that another account's save is seen at once.
class SavedRecords {
 public:
  // For saves that are not in use.
  static std::string LevelProgressKey(int story) { return levelProgress.Of(story).Key(); }
  static int GetLevelProgress(int story, LevelProgress::TYPE type);
  // What is unlocked or completed stays so: a lower value changes nothing.
  static void SetLevelProgress(int story, int value, LevelProgress::TYPE type);
  static bool HasChapterBeenCompleted(int story, int chapter);
  static bool IsChapterCompleted();
  static int GetRecentCompletedChapter(int story);
  static void SetRecentCompletedChapter(int story, int chapter);

  // Without story and chapter: those being played.
  static bool isDialogueUnlocked(int story, int chapter, int coinID);
  static bool isDialogueUnlocked(int coinID);
  static bool IsAnyDialogueUnlocked(int story);
  static void UnlockDialogue(int story, int chapter, int coinID);
  static void UnlockDialogue(int coinID);

  static bool HasDialogueAdLockBeenConsumed(const std::string& commandID);
  static void MarkDialogueAdLockConsumed(const std::string& commandID);

  static int GetDiscountItemProgress(const std::string& id);
  static void IncrementDiscountItemProgress(const std::string& id);

  // How often an unlock offer could be shown for the story in this run.
  static int IncreaseUnlockPopupCount(int story, int count);

 private:
  static const Synced<LevelProgress> levelProgress;
  static const Synced<StoryDialogueData> dialogueData;
  static const Synced<StoryAdLockConsumedData> adLockConsumedData;
  static const OnDevice<RealayDiscountProgressDataList> discountData;
  static inline engine::PerLaunch<std::map<int, int>> unlockPopupCount;
};

}  // namespace vym
