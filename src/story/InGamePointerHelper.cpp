#include "story/InGamePointerHelper.h"

#include "engine/Input.h"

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
