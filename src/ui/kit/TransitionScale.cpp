#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// Has another size on what is no phone.
class TransitionScale : public Component {
 public:
  static void Describe(Description<TransitionScale, Component>& it) {
    it.Fields(FIELD(ScaleX), FIELD(ScaleY));
  }

 protected:
  void Enabled() override {
    if (!DeviceSize::isPhone()) node->SetScale({ScaleX, ScaleY});
  }

 private:
  float ScaleX = 1, ScaleY = 1;
};
REGISTER(TransitionScale);

}  // namespace vym
