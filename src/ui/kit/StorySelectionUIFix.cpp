/*
 * Widens BannerScroll, as it is created, on screens at most half as wide as high.
 */
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// The banners are wider on the longest phones.
class StorySelectionUIFix : public Component {
 public:
  static void Describe(Description<StorySelectionUIFix, Component>& it) { it.Fields(FIELD(BannerScroll)); }

 protected:
  void Created() override {
    // 1080 by 2340 gives 0.46 and the width 1000; 1080 by 1920 gives 0.56 and changes nothing.
    if (BannerScroll && DeviceSize::AspectRatio() <= 0.5f)
      BannerScroll->SetSizeDelta({1000, BannerScroll->SizeDelta().y});
  }

 private:
  Ref<Node> BannerScroll;
};
REGISTER(StorySelectionUIFix);

}  // namespace vym
