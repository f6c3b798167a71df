#pragma once

#include <span>
#include <unordered_set>
#include <vector>

namespace vym {

// Stories that were begun or read to the end stand last.
class StoryProgressOrder {
 public:
  static std::vector<int> MovePlayedOrPlayingStoriesToBottom(std::span<const int> storyIds);
  // The same with another history; those of it come in its order. Each story stands there once.
  static std::vector<int> MovePlayedOrPlayingStoriesToBottom(std::span<const int> storyIds,
                                                             std::span<const int> playedOrPlaying);
  static void AddUniquePositiveIds(std::vector<int>& destination, std::unordered_set<int>& seenIds,
                                   std::span<const int> source);
};

}  // namespace vym
