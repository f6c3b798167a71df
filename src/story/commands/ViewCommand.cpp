#include "story/commands/ViewCommand.h"

#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

void ViewCommand::Describe(Description<ViewCommand, flow::Command>& it) {
  it.Fields(FIELD(duration), FIELD(waitUntilFinished), FIELD(targetView), FIELD(targetCamera));
}

void ViewCommand::OnEnter() {
  StageCamera* camera = targetCamera ? targetCamera.Get() : StageCamera::Main();
  if (!camera || !targetView) return Continue();
  if (auto* stage = Scenes::Find<CharacterManagement>()) stage->ActiveView(targetView);
  GoTo(camera, targetView, waitUntilFinished ? Action{this, &ViewCommand::Continue} : Action{});
  if (!waitUntilFinished) Continue();
}

std::string ViewCommand::GetSummary() const {
  return targetView ? "To " + targetView->node->name : "Error: No view selected";
}

}  // namespace vym
