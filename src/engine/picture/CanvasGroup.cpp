#include "engine/picture/CanvasGroup.h"

#include "engine/template/Describe.h"

namespace engine {

void CanvasGroup::Describe(Description<CanvasGroup, Component>& it) {
  it.Fields(FIELD(alpha), FIELD(interactable), FIELD(blocksTouches));
}
REGISTER(CanvasGroup);

void CanvasGroup::SetAlpha(float next) {
  next = std::clamp(next, 0.f, 1.f);
  if (alpha == next) return;
  alpha = next;
  Node::MarkChanged();
}

bool CanvasGroup::IsInteractable(const Node* node) {
  for (const Node* at = node; at; at = at->Parent()) {
    auto* group = at->Get<CanvasGroup>();
    if (group && group->IsRunning() && !group->interactable) return false;
  }
  return true;
}

}  // namespace engine
