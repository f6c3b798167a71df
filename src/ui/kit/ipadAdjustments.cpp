/*
 * Gives a pager another step and places its two arrows anew as it starts, unless the screen is
 * very long.
 */
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Pager.h"
#include "ui/fit/DeviceSize.h"
#include "ui/fit/RectData.h"

using namespace engine;

namespace vym {

// On all but the longest phones the arrows of a pager stand apart from its pages.
class ipadAdjustments : public Component {
 public:
  static void Describe(Description<ipadAdjustments, Component>& it) {
    it.Fields(FIELD(Scroll), FIELD(LeftButton), FIELD(RightButton), FIELD(LeftButtoniPadConfig),
              FIELD(RightButtoniPadConfig));
  }

 protected:
  void Started() override {
    // 1080 by 2340 gives 0.46 and leaves step and arrows as the template has them; exactly 0.5
    // goes on.
    if (DeviceSize::AspectRatio() < 0.5f) return;
    Scroll->step = 1.2f;
    // Each arrow has a placement of its own in the template.
    RectData::ApplyGlobalRectData(LeftButton, LeftButtoniPadConfig);
    RectData::ApplyGlobalRectData(RightButton, RightButtoniPadConfig);
  }

 private:
  Ref<Pager> Scroll;
  Ref<Node> LeftButton, RightButton;
  RectData LeftButtoniPadConfig, RightButtoniPadConfig;
};
REGISTER(ipadAdjustments);

}  // namespace vym
