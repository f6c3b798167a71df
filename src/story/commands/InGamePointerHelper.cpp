#include "story/commands/InGamePointerHelper.h"

#include "engine/widgets/Input.h"

using namespace engine;

namespace vym {

bool InGamePointerHelper::IsPointerOverUIObject() { return Input::IsOverWidgets(); }

// What testers have lies over every screen, and not all of it can be selected.
static bool IsOverTestersPanel() {
  std::vector<Node*> under = Input::Under(Input::Current().at);
  return !under.empty() && under.front()->Root()->name == "DeveloperTools";
}

bool InGamePointerHelper::isPointerOverPauseItems() {
  if (IsOverTestersPanel()) return true;
  Node* selected = Input::Selected();
  if (!selected || selected->name.find("Mobile") != std::string::npos) return false;
  bool isOnCanvas = selected->Parent() && selected->Parent()->name == "Canvas";
  return isOnCanvas || selected->Root()->name == "CanvasOverlay";
}

}  // namespace vym
