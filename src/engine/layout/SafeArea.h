#pragma once

#include "engine/layout/LayoutRule.h"

namespace engine {

// Fills its parent, a canvas, but for what a notch covers.
class SafeArea : public LayoutRule {
 public:
  static void Describe(Description<SafeArea, LayoutRule>& it);

 protected:
  void Created() override;
  void Arrange() override;
};

}  // namespace engine
