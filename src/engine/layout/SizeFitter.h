#pragma once

#include "engine/layout/LayoutRule.h"

namespace engine {

// Makes its node as large as what it holds would like; one that fills is at least as wide as the node above,
// so that few things in a row that scrolls stand in its middle.
class SizeFitter : public LayoutRule {
 public:
  static void Describe(Description<SizeFitter, LayoutRule>& it);
  void SetFitted(bool fitWidth, bool fitHeight);

 protected:
  void Arrange() override;
  Vec2 WatchedSize() const override;

 private:
  bool width = false, height = false, fills = false;
};

}  // namespace engine
