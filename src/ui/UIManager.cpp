#include "ui/UIManager.h"

#include "engine/Describe.h"
#include "engine/Scenes.h"

using namespace engine;

namespace vym {

void UIManager::Describe(Description<UIManager, Component>&) {}
REGISTER(UIManager);

void UIManager::Created() {
  if (*instance) return Destroy(node);
  instance = this;
  Scenes::Survive(node);
}

}  // namespace vym
