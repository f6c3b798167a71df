#include "ui/fit/AdjustGridLayoutCellSize.h"

#include "engine/layout/GridGroup.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void AdjustGridLayoutCellSize::Describe(Description<AdjustGridLayoutCellSize, Component>& it) {
  it.Fields(FIELD(expandingSetting), FIELD(aspectTurn), FIELD(aspectRatio), FIELD(layoutRect))
      .Operations(OPERATION(UpdateCellSize));
}
REGISTER(AdjustGridLayoutCellSize);

void AdjustGridLayoutCellSize::UpdateCellSize() {
  auto* grid = node->Need<GridGroup>();
  auto share = [cells = float(std::max(1, grid->Columns()))](float room, float gap) {
    return (room - gap * (cells - 1)) / cells;
  };
  Vec2 cell = grid->CellSize();
  if (expandingSetting == ExpandSetting::X) {
    cell.x = share(layoutRect->Size().x, grid->Spacing().x);
    if (aspectTurn) cell.y = cell.x * aspectRatio;
  } else {
    cell.y = share(layoutRect->Size().y, grid->Spacing().y);
    if (aspectTurn) cell.x = cell.y * aspectRatio;
  }
  grid->SetCellSize(cell);
}

}  // namespace vym
