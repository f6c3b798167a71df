/*
 * Marks out part of a grid of 6 rows and 5 columns by placing boxes and shades around it, then
 * fades the whole group in, holds it and fades it out. ShowGrid turns the hint level into bands of
 * rows and columns, and Place turns bands into size and position, switching off a piece whose band
 * is empty.
 */
#include "minigames/objects/GridController.h"

#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

constexpr int totalRows = 6, totalCols = 5;

void GridController::Describe(Description<GridController, Component>& it) {
  it.Fields(FIELD(group), FIELD(rowBox), FIELD(columnBox), FIELD(columnShade), FIELD(shades), FIELD(cell),
            FIELD(gridFadeTime), FIELD(duration));
}
REGISTER(GridController);

GridController::Band GridController::RowsOf(int hintLevel, int row) {
  // The band is pushed back inside the grid: row 5 at level 1 gives rows 4 and 5.
  int high = hintLevel == 1 ? 2 : 1, top = std::min(row, totalRows - high);
  return {top, top + high};
}

GridController::Band GridController::ColumnsOf(int hintLevel, int column) {
  if (hintLevel > 2) return {};
  // The right neighbour is taken, or the left one at the edge: column 1 gives 2, column 4 gives 3.
  if (hintLevel == 2) column += column + 1 < totalCols ? 1 : -1;
  int wide = hintLevel == 1 ? 2 : 1, left = std::min(column, totalCols - wide);
  return {left, left + wide};
}

void GridController::ShowGrid(int hintLevel, int row, int column) {
  HideGrid();
  Band rows = RowsOf(hintLevel, row), columns = ColumnsOf(hintLevel, column);
  Place(rowBox, rows, {0, totalCols});
  Place(columnBox, {0, totalRows}, hintLevel == 1 ? columns : Band{});
  Vec2 beyond = (node->Parent()->Size() - cell * Vec2{totalCols, totalRows}) / 2;
  Place(columnShade, {0, totalRows}, hintLevel == 2 ? columns : Band{}, beyond);
  for (size_t i = 0; i < shades.size(); ++i) {
    // Shades 0 and 1 lie above the rows, 2 and 3 below; odd ones are on the left. With empty
    // columns the left ones vanish and the right ones span the full width.
    Place(shades[i], i < 2 ? Band{0, rows.from} : Band{rows.to, totalRows},
          i % 2 ? Band{0, columns.from} : Band{columns.to, totalCols}, beyond);
  }
  Start(GridSequence());
}

// Beyond: how much farther a piece goes at the grid's own edges.
void GridController::Place(Node* piece, Band rows, Band columns, Vec2 beyond) const {
  piece->SetActive(rows.from < rows.to && columns.from < columns.to);
  auto x = [&](int column) {
    float more = column == 0 ? -beyond.x : column == totalCols ? beyond.x : 0;
    // Measured from the centre: with cells 170 wide, column 0 starts at -425 and column 5 at 425.
    return (float(column) - totalCols / 2.f) * cell.x + more;
  };
  auto y = [&](int row) {
    float more = row == 0 ? beyond.y : row == totalRows ? -beyond.y : 0;
    return (totalRows / 2.f - float(row)) * cell.y + more;
  };
  Vec2 low{x(columns.from), y(rows.to)}, high{x(columns.to), y(rows.from)};
  piece->SetSize(high - low);
  piece->SetLocalPosition((low + high) / 2);
}

void GridController::HideGrid() {
  // An earlier sequence has to end first, or its fade-out would hide the new hint too soon.
  StopTasks();
  Tween::KillAll(group.Get());
  group->SetAlpha(0);
}

Task GridController::GridSequence() {
  co_await Tween::Fade(group, 1, gridFadeTime);
  co_await Seconds(duration);
  co_await Tween::Fade(group, 0, gridFadeTime);
}

}  // namespace vym
