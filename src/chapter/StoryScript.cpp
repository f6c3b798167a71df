#include "chapter/StoryScript.h"

#include "core/GameConstants.h"
#include "engine/Clock.h"
#include "engine/Describe.h"
#include "engine/Scenes.h"

using namespace engine;

namespace vym {

void StoryScript::Describe(Description<StoryScript, Component>& it) {}
REGISTER(StoryScript);

// The scene says which story is played, also when it is opened by itself.
void StoryScript::Created() {
  const std::string& scene = Scenes::ActiveName();
  if (scene.starts_with("Story")) GameConstants::currentStoryNumber = std::atoi(scene.c_str() + 5);
}

void StoryScript::ChapterDetailShown(const std::string& state) {
  if (state == "hide") Clock::SetScale(1);
}

void StoryScript::Disabled() {
  LastBGName = "";
  LastSceneID = "";
}

}  // namespace vym
