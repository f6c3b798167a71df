#pragma once

#include "engine/layout/LayoutRule.h"

namespace engine {

// Keeps the shape of its node.
class AspectFitter : public LayoutRule {
 public:
  enum class Mode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent };

  static void Describe(Description<AspectFitter, LayoutRule>& it);
  void SetRatio(float next);

 protected:
  void Arrange() override;
  Vec2 WatchedSize() const override;

 private:
  Mode mode = Mode::FitInParent;
  float ratio = 1;  // width by height
};

}  // namespace engine
