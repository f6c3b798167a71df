#pragma once

#include "engine/tree/Component.h"

namespace vym {

// The cells of its grid fill a rectangle in one direction.
class AdjustGridLayoutCellSize : public engine::Component {
 public:
  enum class ExpandSetting { X, Y };
  static void Describe(engine::Description<AdjustGridLayoutCellSize, engine::Component>& it);
  // After the grid was filled.
  void UpdateCellSize();

 private:
  ExpandSetting expandingSetting = ExpandSetting::X;
  bool aspectTurn = false;  // the other side of a cell follows
  float aspectRatio = 1;
  engine::Ref<engine::Node> layoutRect;
};

}  // namespace vym
