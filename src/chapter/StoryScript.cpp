#include "chapter/StoryScript.h"

#include "core/GameConstants.h"
#include "engine/Clock.h"
#include "engine/Describe.h"
#include "engine/Scenes.h"
#include "flow/Block.h"
#include "flow/Flowchart.h"
#include "story/SavePoint.h"

using namespace engine;

namespace vym {

void StoryScript::Describe(Description<StoryScript, Component>& it) {}
REGISTER(StoryScript);

// The scene says which story is played, also when it is opened by itself.
void StoryScript::Created() {
  const std::string& scene = Scenes::ActiveName();
  if (scene.starts_with("Story")) GameConstants::currentStoryNumber = std::atoi(scene.c_str() + 5);
}

void StoryScript::Started() { After(1, {this, &StoryScript::BeginAtStart}); }

// Unless the story was taken up where it was left.
void StoryScript::BeginAtStart() {
  auto flowcharts = flow::Flowchart::Active();
  if (std::ranges::any_of(flowcharts, &flow::Flowchart::HasExecutingBlocks)) return;
  for (const flow::Flowchart* flowchart : flowcharts) {
    for (const SavePoint* point : flowchart->node->AllBelow<SavePoint>()) {
      if (!point->isStartPoint) continue;
      point->ParentBlock()->StartExecution();
      return;
    }
  }
}

void StoryScript::ChapterDetailShown(const std::string& state) {
  if (state == "hide") Clock::SetScale(1);
}

void StoryScript::Disabled() {
  LastBGName = "";
  LastSceneID = "";
}

}  // namespace vym
