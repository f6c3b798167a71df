#include "rewards/CheckForAchievements.h"

#include "core/GameConstants.h"

namespace vym {

void CheckForAchievements::ParallelTrackAchievement(int parallelID) {
  VymPrefs& progress = In(Store::Synced);
  std::string track = fmt::format("S{}C{}parallel", GameConstants::currentStoryNumber,
                                  GameConstants::combinedChapterNumber());
  if (progress.HasKey(track)) progress.SetInt(track + std::to_string(parallelID), 1);
}

}  // namespace vym
