#include "engine/layout/Layout.h"
#include "engine/layout/LayoutPart.h"
#include "engine/picture/Canvas.h"
#include "engine/template/Describe.h"
#include "engine/widgets/ScrollView.h"

using namespace engine;

namespace vym {

// Stands beside a ScrollView in a group: as high as what it shows, as long as the screen has room for that.
class FitRows : public Component, public LayoutPart {
 public:
  static void Describe(Description<FitRows, Component>& it) { it.Fields(FIELD(others)); }
  LayoutPart* AsLayoutPart() override { return this; }
  float PreferredHeight(float width) const override {
    Node* rows = node->Need<ScrollView>()->content;
    auto* canvas = node->GetAbove<Canvas>();
    float room = canvas ? canvas->node->Size().y - others : 0;
    return rows ? std::min(room, Layout::PreferredHeight(rows, width)) : 0;
  }

 private:
  float others = 600;  // what of the screen's height is not for it
};
REGISTER(FitRows);

}  // namespace vym
