#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "state/Saved.h"

namespace vym {

struct Place;

class ChapterStartEvents {
 public:
  // A chapter is being unlocked; called before its moves are taken, so that its start can tell how many there
  // were.
  static void setRecentUnlockchapter(const Place& unlocked);
  static void StartLevelFirebaseEvents(const std::string& source);

 private:
  static int OpeningMoves();
  static void TriggetGamePlayEvents();

  static inline engine::PerLaunch<bool> unlockedInThisRun{false};
  static inline const OnDevice<int> recentStory{"recent_unlocked_chapter_story", -1};
  static inline const OnDevice<int> recentChapter{"recent_unlocked_chapter_chapter", -1};
  static inline const OnDevice<int> recentOpeningMoves{"recent_unlocked_openingMoves", -1};
  static inline const OnDevice<int> gameplays{"gameplay_count"};
  static inline const Synced<int> lastMilestone{"lastgameplay_index", -1};
};

}  // namespace vym
