#include "engine/layout/AspectFitter.h"
#include "engine/layout/LayoutElement.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/fit/DeviceSize.h"

using namespace engine;

namespace vym {

// The story's picture where no mini-game stands beside it: twice as wide as high on tablets.
class NoMiniGameSceneStoryImage : public Component {
 public:
  static void Describe(Description<NoMiniGameSceneStoryImage, Component>&) {}

 protected:
  void Enabled() override {
    if (auto* element = node->Get<LayoutElement>()) element->SetEnabled(false);
    node->Need<AspectFitter>()->SetRatio(1 / DeviceSize::PictureHeight());
  }
};
REGISTER(NoMiniGameSceneStoryImage);

}  // namespace vym
