#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// One group is always as transparent as another.
class SendChildBehindParent : public Component {
 public:
  static void Describe(Description<SendChildBehindParent, Component>& it) {
    it.Fields(FIELD(parentPanel), FIELD(childPanel));
  }

 protected:
  void EachFrame() override { childPanel->SetAlpha(parentPanel->Alpha()); }

 private:
  Ref<CanvasGroup> parentPanel, childPanel;
};
REGISTER(SendChildBehindParent);

}  // namespace vym
