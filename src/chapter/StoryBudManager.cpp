#include "chapter/StoryBudManager.h"

#include "engine/Describe.h"

using namespace engine;

namespace vym {

void StoryBudManager::Describe(Description<StoryBudManager, Component>& it) {}
REGISTER(StoryBudManager);

}  // namespace vym
