#pragma once

#include "engine/layout/LayoutRule.h"

namespace engine {

// Makes its node as large as what it holds would like.
class SizeFitter : public LayoutRule {
 public:
  static void Describe(Description<SizeFitter, LayoutRule>& it);
  void SetFitted(bool fitWidth, bool fitHeight);

 protected:
  void Arrange() override;

 private:
  bool width = false, height = false;
};

}  // namespace engine
