#pragma once

#include "engine/tree/Component.h"

namespace engine {

// Holds for its node and all below it; groups within groups add up.
class CanvasGroup final : public Component {
 public:
  static void Describe(Description<CanvasGroup, Component>& it);

  float Alpha() const { return alpha; }
  void SetAlpha(float next);
  // Off: the widgets stay where touches end, but do nothing.
  bool interactable = true;
  // Off: touches go to what lies behind.
  bool blocksTouches = true;

  // Whether no group here or above has switched widgets off.
  static bool IsInteractable(const Node* node);

 private:
  float alpha = 1;
};

}  // namespace engine
