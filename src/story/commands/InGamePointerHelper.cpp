#include "story/commands/InGamePointerHelper.h"

#include "engine/widgets/Input.h"

using namespace engine;

namespace vym {

bool InGamePointerHelper::IsPointerOverUIObject() { return Input::IsOverWidgets(); }

bool InGamePointerHelper::isPointerOverPauseItems() {
  Node* selected = Input::Selected();
  if (!selected || selected->name.find("Mobile") != std::string::npos) return false;
  bool isOnCanvas = selected->Parent() && selected->Parent()->name == "Canvas";
  return isOnCanvas || selected->Root()->name == "CanvasOverlay";
}

}  // namespace vym
