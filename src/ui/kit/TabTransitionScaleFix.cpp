/*
 * Sets the node's scale from the template each time it is enabled on a wide enough screen.
 */
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// Has another size on tablets.
class TabTransitionScaleFix : public Component {
 public:
  static void Describe(Description<TabTransitionScaleFix, Component>& it) { it.Fields(FIELD(TargetScale)); }

 protected:
  void Enabled() override {
    // 1536 by 2048 is exactly 0.75 and counts; narrower screens keep their scale.
    if (DeviceSize::AspectRatio() >= 0.75f) node->SetScale(TargetScale);
  }

 private:
  Vec2 TargetScale{1, 1};
};
REGISTER(TabTransitionScaleFix);

}  // namespace vym
