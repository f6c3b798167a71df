#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// Room that older screens left above themselves. It isn't needed any more, so it goes.
class TopPanelPadding : public Component {
 public:
  static void Describe(Description<TopPanelPadding, Component>&) {}

 protected:
  void Created() override { Destroy(node); }
};
REGISTER(TopPanelPadding);

}  // namespace vym
