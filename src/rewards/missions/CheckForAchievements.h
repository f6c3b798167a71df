#pragma once

#include <string>

namespace vym {

// What the platform's game services remember the player for: fixed points of the stories, which stand in
// ScriptableObjects/Achievements.csv. The services ignore what they know already, so nothing is kept here.
class CheckForAchievements {
 public:
  // The current chapter was read to its end.
  static void ChapterCompleteAchievement() { Check("end"); }
  // A paid answer was unlocked.
  static void DialogUnlockAchievement() { Check("answer"); }
  // An outfit was bought; 0 is the one that costs nothing.
  static void DressSelectionAchievement(int selectedClothes);
  // Keeps the track that the player chose in this chapter, whatever is chosen there later.
  static void ParallelTrackAchievement(int parallelID);

 private:
  static void Check(const std::string& when);
  static void UnlockAchievements(const std::string& name);
};

}  // namespace vym
