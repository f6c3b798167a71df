#pragma once

#include "engine/layout/LayoutGroup.h"

namespace engine {

// Children in cells of one size, row by row.
class GridGroup : public LayoutGroup {
 public:
  static void Describe(Description<GridGroup, LayoutGroup>& it);

  Vec2 CellSize() const { return cellSize; }
  void SetCellSize(Vec2 size);
  int Columns() const { return columns; }

  float PreferredWidth() const override;
  float PreferredHeight(float width) const override;
  void ChangeSides() override;

 protected:
  void Arrange() override;

 private:
  int ColumnsIn(float width, int members) const;
  Vec2 SizeOf(int across, int down) const;

  Vec2 cellSize{100, 100};
  int columns = 0, rows = 0;  // 0: as many as fit
  bool byColumns = false;     // fills the first column before the second
  bool reverse = false;
  bool fromRight = false;  // rows begin there
};

}  // namespace engine
