#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Stands beside the camera. The height adds up with each showing: stories are placed with that.
class ApplyCameraOffcet : public Component {
 public:
  static void Describe(Description<ApplyCameraOffcet, Component>& it) {
    it.Fields(FIELD(cameraTransform), FIELD(originalPosition));
  }

 protected:
  void Enabled() override {
    Vec2 camera = cameraTransform->WorldPosition();
    originalPosition.y += camera.y;
    node->SetWorldPosition({originalPosition.x + camera.x, originalPosition.y});
  }

 private:
  Ref<Node> cameraTransform;
  Vec2 originalPosition;
};
REGISTER(ApplyCameraOffcet);

}  // namespace vym
