#include "rewards/missions/CheckForAchievements.h"

#include "state/GameConstants.h"

namespace vym {

void CheckForAchievements::ParallelTrackAchievement(int parallelID) {
  using G = GameConstants;
  auto track = G::ParallelTrack.Of(*G::currentStoryNumber, G::combinedChapterNumber());
  if (track.Exists()) In(Store::Synced).SetInt(track.Key() + std::to_string(parallelID), 1);
}

}  // namespace vym
