#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Leads its child around in a circle; the child stays upright.
class ParentRotater : public Component {
 public:
  static void Describe(Description<ParentRotater, Component>& it) {
    it.Fields(FIELD(childObject), FIELD(rotateSpeed));
  }

 protected:
  void EachFrame() override {
    float turn = rotateSpeed * Clock::Delta();
    node->SetRotation(node->Rotation() + turn);
    childObject->SetRotation(childObject->Rotation() - turn);
  }

 private:
  Ref<Node> childObject;
  float rotateSpeed = 0;
};
REGISTER(ParentRotater);

}  // namespace vym
