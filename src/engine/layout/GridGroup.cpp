/*
 * Lays out children in equal cells, in rows or in columns. The column count comes first, from the
 * fixed columns, the fixed rows or the width, and the number of rows follows from it. The
 * preferred sizes and the arranging share this count, so a height asked for at some width matches
 * what is placed there.
 */
#include "engine/layout/GridGroup.h"

#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"

namespace engine {

void GridGroup::Describe(Description<GridGroup, LayoutGroup>& it) {
  it.Fields(FIELD(cellSize), FIELD(columns), FIELD(rows), FIELD(byColumns), FIELD(reverse));
}
REGISTER(GridGroup);

void GridGroup::SetCellSize(Vec2 size) {
  cellSize = size;
  Layout::Changed(node);
}

// Rounds up, so a last row that is only partly filled counts: 7 things by 3 give 3.
static int Divided(int things, int by) { return (things + by - 1) / std::max(1, by); }

int GridGroup::ColumnsIn(float width, int members) const {
  if (columns > 0) return columns;
  if (rows > 0) return std::max(1, Divided(members, rows));
  // The last cell has no gap after it, so one gap is added to the width: cells of 100 with gaps of
  // 10 fit three times into 320, as 330 / 110.
  float step = cellSize.x + spacing.x;
  // A hair more, so that cells that fit exactly do.
  return step > 0 ? std::max(1, int((width - padding.Size().x + spacing.x + 0.001f) / step)) : 1;
}

Vec2 GridGroup::SizeOf(int across, int down) const {
  if (across <= 0 || down <= 0) return {};
  return cellSize * Vec2{float(across), float(down)} + spacing * Vec2{float(across - 1), float(down - 1)};
}

float GridGroup::PreferredWidth() const {
  int members = int(Members().size());
  // Free to choose, it likes to be about as wide as high.
  int across = columns > 0 || rows > 0 ? ColumnsIn(0, members) : int(std::ceil(std::sqrt(float(members))));
  return padding.Size().x + SizeOf(across, 1).x;
}

float GridGroup::PreferredHeight(float width) const {
  int members = int(Members().size());
  return padding.Size().y + SizeOf(1, Divided(members, ColumnsIn(width, members))).y;
}

void GridGroup::ChangeSides() {
  fromRight = !fromRight;
  LayoutGroup::ChangeSides();
}

void GridGroup::Arrange() {
  auto members = Members();
  if (reverse) std::reverse(members.begin(), members.end());
  int count = int(members.size()), across = ColumnsIn(node->Size().x, count), down = Divided(count, across);
  // With fewer members than columns only the used width is aligned, so a short single row can
  // stand in the middle.
  int widest = std::min(across, count);
  Vec2 start = StartFor(SizeOf(widest, down));
  for (int i = 0; i < count; ++i) {
    // Without members down is 0, but then the loop does not run and nothing is divided by it.
    int column = byColumns ? i / down : i % across, row = byColumns ? i % down : i / across;
    if (fromRight) column = widest - 1 - column;
    Place(members[size_t(i)], start + (cellSize + spacing) * Vec2{float(column), float(row)}, cellSize);
  }
}

}  // namespace engine
