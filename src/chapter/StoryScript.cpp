#include "chapter/StoryScript.h"

#include "engine/Clock.h"
#include "engine/Describe.h"

using namespace engine;

namespace vym {

void StoryScript::Describe(Description<StoryScript, Component>& it) {}
REGISTER(StoryScript);

void StoryScript::ChapterDetailShown(const std::string& state) {
  if (state == "hide") Clock::SetScale(1);
}

void StoryScript::Disabled() {
  LastBGName = "";
  LastSceneID = "";
}

}  // namespace vym
