/*
 * Sets the preferred size in its LayoutElement from the size its node has now, on each of the two
 * frames after it is enabled.
 */
#include "engine/layout/LayoutElement.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// Its wish for height, or width, follows from its other side: half of it on tablets.
class DynamicSize : public Component {
 public:
  static void Describe(Description<DynamicSize, Component>& it) {
    it.Fields(FIELD(adjustHeight), FIELD(adjustWidth)).Operations(OPERATION(SetSize));
  }
  void SetSize() {
    auto* element = node->Need<LayoutElement>();
    // Starts from the present wishes, so a side that is not adjusted keeps its own.
    Vec2 size = node->Size(), wish{element->PreferredWidth(), element->PreferredHeight(0)};
    // A width of 800 asks for a height of 800 on phones and 400 on tablets.
    if (adjustHeight) wish.y = size.x * aspectRatio;
    if (adjustWidth) wish.x = size.y * aspectRatio;
    element->SetPreferred(wish);
  }

 protected:
  void Enabled() override {
    aspectRatio = DeviceSize::PictureHeight();
    Start(Follow());
  }

 private:
  Task Follow() {
    // The second pass measures again, as the layout may have changed the node since the first.
    for (int i = 0; i < 2; ++i) {
      co_await NextFrame();
      SetSize();
    }
  }

  float aspectRatio = 1;
  bool adjustHeight = true, adjustWidth = false;
};
REGISTER(DynamicSize);

}  // namespace vym
