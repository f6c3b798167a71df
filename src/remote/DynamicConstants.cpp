/*
 * Looks up the stories of a home category in the game configuration and sets what a chapter costs
 * in moves.
 */
#include "remote/DynamicConstants.h"

#include "core/GameConstants.h"
#include "core/GameManager.h"

namespace vym {

StoryOrder DynamicConstants::GetGenreData(GameConfig::Categories category) {
  if (category == GameConfig::Categories::CONTINUE_PLAYING)
    return {category, *GameConstants::ContinuePlayingList};
  const StoryOrder* row =
      GameConfigManager::FindStoryOrder(GameManager::gameConfigManager->gameConfig(), category);
  return row ? *row : StoryOrder{.category = category};
}

int DynamicConstants::MovesToUnlockChapter(int story) {
  auto config = GameConstants::GetStoryConfig(story);
  // An unknown story costs 1, as an ordinary one does; only a known mini story gives 0.
  return config && config->IsMiniStory() ? 0 : 1;
}

}  // namespace vym
