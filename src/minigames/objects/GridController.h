#pragma once

#include "engine/picture/CanvasGroup.h"
#include "engine/tree/Component.h"

namespace vym {

// The hints of odd man out: for a few seconds some rows and columns of its picture stay light, all else is
// dark.
class GridController : public engine::Component {
 public:
  static void Describe(engine::Description<GridController, engine::Component>& it);

  // Of the odd one, counted from 0 at the upper left.
  void ShowGrid(int hintLevel, int row, int column);
  void HideGrid();

  struct Band {
    int from = 0, to = 0;  // the first one that is outside
    bool operator==(const Band&) const = default;
  };
  // The first hint's rows and columns cross on the odd one. The second one shows its row, and a column beside
  // it where it is not; the last one only its row.
  static Band RowsOf(int hintLevel, int row);
  static Band ColumnsOf(int hintLevel, int column);

 protected:
  void Disabled() override { HideGrid(); }

 private:
  engine::Task GridSequence();
  void Place(engine::Node* piece, Band rows, Band columns, engine::Vec2 beyond = {}) const;

  engine::Ref<engine::CanvasGroup> group;
  engine::Ref<engine::Node> rowBox, columnBox, columnShade;
  std::vector<engine::Ref<engine::Node>> shades;  // in the four corners that the boxes leave
  engine::Vec2 cell{170, 215};
  float gridFadeTime = 0.2f, duration = 4;
};

}  // namespace vym
