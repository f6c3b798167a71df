/*
 * Derives the preferred height in its LayoutElement from its node's width, three times after each
 * enabling, so that a width settled late still counts.
 */
#include "engine/layout/LayoutElement.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// As high as it is wide, half as high on tablets.
class SetLayoutWidth : public Component {
 public:
  static void Describe(Description<SetLayoutWidth, Component>& it) { it.Operations(OPERATION(Setlayout)); }
  void Setlayout() {
    auto* element = node->Need<LayoutElement>();
    // A width of 600 gives 600 on phones and 300 on tablets.
    float height = node->SizeDelta().x * DeviceSize::PictureHeight();
    // Both sides are set together, so the preferred width is handed back unchanged.
    element->SetPreferred({element->PreferredWidth(), height});
  }

 protected:
  void Enabled() override { Start(Follow()); }

 private:
  Task Follow() {
    Setlayout();
    co_await Frames(2);
    Setlayout();
    co_await NextFrame();
    Setlayout();
  }
};
REGISTER(SetLayoutWidth);

}  // namespace vym
