/*
 * Sizes the cells of the grid on its own node from the node's width, once at the start and again
 * whenever UpdateCellSize is called.
 */
#include "engine/layout/GridGroup.h"
#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// The cells of its grid share the width.
class AutoFillGridLayout : public Component {
 public:
  static void Describe(Description<AutoFillGridLayout, Component>& it) {
    it.Fields(FIELD(aspectRatio)).Operations(OPERATION(UpdateCellSize));
  }
  void UpdateCellSize() {
    auto* grid = node->Need<GridGroup>();
    // At least one column is assumed, which avoids a division by zero. A width of 600 in 3 columns
    // with aspectRatio 1.5 gives cells of 200 by 300.
    float width = node->Size().x / float(std::max(1, grid->Columns()));
    grid->SetCellSize({width, width * aspectRatio});
    Layout::Update(node);
  }

 protected:
  void Started() override { UpdateCellSize(); }

 private:
  float aspectRatio = 1;  // height by width
};
REGISTER(AutoFillGridLayout);

}  // namespace vym
