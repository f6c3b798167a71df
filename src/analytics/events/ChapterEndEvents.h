#pragma once

#include <string>

namespace vym {

// How a chapter is left or finished, and what comes after it.
class ChapterEndEvents {
 public:
  // The invitation to follow the game's page.
  static void TriggerInstagramPopupEvents(const std::string& action, const std::string& source);
  // source: "save_exit", "pause_home", "pause_replay", "pause_chapter_list", "no_internet_home" or
  // "end_screen_home".
  static void AbandonLevelFirebaseEvents(const std::string& source);
  static void HomeLevelFirebaseEvents(const std::string& source);
  static void ReplayLevelFirebaseEvents(const std::string& source);
  static void SaveExitAnalyticsEvents();

  // The chapter is over, with what it earns.
  static void EndLevelFireBaseEvents(int coins, int diamonds);
  // The reward between a chapter and its end screen.
  static void InterimScreenEvents(const std::string& action, int coins, int diamonds,
                                  const std::string& button, const std::string& eventNameSufix);
  // A video has multiplied it.
  static void DoubleRewardLevelendFirebaseEvents(int coins, int diamonds, const std::string& action,
                                                 const std::string& adPlacement);
  // How many videos have paid within the chapter.
  static void LevelRewardVideoCountEvents(int count);
  static void DisplayNextOnLevelEndEvent();
  // Another game of ours is promoted, "shown", or followed, "tap", here or at home. Slots from 0.
  static void CrossPromotionFirebaseEvents(int slot, const std::string& campaign, const std::string& action);
  // The next chapter is announced, but not out. source: "levelend" or "level_select".
  static void TriggerDisplayComingSoonEvents(const std::string& source);
  // locked: the next chapter still costs moves.
  static void TriggerLevelContinueEvents(bool locked);
  static void TriggerStoryCompleteEvents();
};

}  // namespace vym
