#pragma once

namespace vym {

// What the player is remembered for.
class CheckForAchievements {
 public:
  // The track that the player chose in this chapter, whatever is chosen there later.
  static void ParallelTrackAchievement(int parallelID);
};

}  // namespace vym
