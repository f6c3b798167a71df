#include "browse/home/StoryProgressOrder.h"

#include "state/GameConstants.h"

namespace vym {

using Ids = std::span<const int>;

void StoryProgressOrder::AddUniquePositiveIds(std::vector<int>& destination, std::unordered_set<int>& seenIds,
                                              Ids source) {
  for (int id : source) {
    if (id > 0 && seenIds.insert(id).second) destination.push_back(id);
  }
}

std::vector<int> StoryProgressOrder::MovePlayedOrPlayingStoriesToBottom(Ids storyIds) {
  std::vector<int> history;
  std::unordered_set<int> seen;
  for (const std::vector<int>& played :
       {std::vector<int>(*GameConstants::StartedStoryList),
        std::vector<int>(*GameConstants::ContinuePlayingList), GameConstants::GetCompletedStoryList()}) {
    AddUniquePositiveIds(history, seen, played);
  }
  return MovePlayedOrPlayingStoriesToBottom(storyIds, history);
}

std::vector<int> StoryProgressOrder::MovePlayedOrPlayingStoriesToBottom(Ids storyIds, Ids playedOrPlaying) {
  std::vector<int> ordered, history;
  std::unordered_set<int> listed, played;
  AddUniquePositiveIds(ordered, listed, storyIds);
  AddUniquePositiveIds(history, played, playedOrPlaying);
  std::erase_if(ordered, [&](int id) { return played.contains(id); });
  std::ranges::copy_if(history, std::back_inserter(ordered), [&](int id) { return listed.contains(id); });
  return ordered;
}

}  // namespace vym
