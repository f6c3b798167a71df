/*
 * Passes its own switching on and off to another node, which must be set before this is enabled.
 */
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Something else is there exactly while this is.
class EnableDisableObject : public Component {
 public:
  static void Describe(Description<EnableDisableObject, Component>& it) { it.Fields(FIELD(targetObject)); }

 protected:
  void Enabled() override { targetObject->SetActive(true); }
  void Disabled() override {
    // The other node may already be gone when this is disabled, for example while a scene is torn
    // down.
    if (targetObject) targetObject->SetActive(false);
  }

 private:
  Ref<Node> targetObject;
};
REGISTER(EnableDisableObject);

}  // namespace vym
