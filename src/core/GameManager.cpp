#include "core/GameManager.h"

#include "core/GameConstants.h"
#include "engine/Describe.h"
#include "engine/Scenes.h"

using namespace engine;

namespace vym {

void GameManager::Describe(Description<GameManager, Component>&) {}
REGISTER(GameManager);

void GameManager::Created() {
  if (*instance) return Destroy(node);
  instance = this;
  Scenes::Survive(node);
}

void GameManager::Save(bool remote) {
  if (remote) progressionData->Save();
  localProgressionData->SaveLocal();
}

void GameManager::VerifyContinueCategory() {
  std::vector<int> available = gameConfigManager->GetAvailableStories();
  StoryIds playing = GameConstants::ContinuePlayingList;
  std::erase_if(playing, [&](int story) { return std::ranges::find(available, story) == available.end(); });
  GameConstants::ContinuePlayingList = playing;
}

}  // namespace vym
