#include "engine/template/Describe.h"
#include "ui/fit/DeviceSize.h"
#include "ui/fit/RectData.h"

using namespace engine;

namespace vym {

// One placement for tablets, one for phones.
class SpecialOfferUIFix : public Component {
 public:
  static void Describe(Description<SpecialOfferUIFix, Component>& it) {
    it.Fields(FIELD(iPadMode), FIELD(NormalMode), FIELD(tabletFrom));
  }

 protected:
  void Started() override {
    RectData::ApplyGlobalRectData(node, DeviceSize::AspectRatio() >= tabletFrom ? iPadMode : NormalMode);
  }
  float tabletFrom = 0.75f;  // width by height

 private:
  RectData iPadMode, NormalMode;
};
REGISTER(SpecialOfferUIFix);

// The download screen changes sooner.
class DownloadWAM2Fix : public SpecialOfferUIFix {
 public:
  static void Describe(Description<DownloadWAM2Fix, SpecialOfferUIFix>&) {}
  DownloadWAM2Fix() { tabletFrom = 0.65f; }
};
REGISTER(DownloadWAM2Fix);

}  // namespace vym
