#include "engine/app/Random.h"
#include "engine/motion/Animation.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Begins its node's movement anywhere, so that equal things do not move in step.
class DelayAnimator : public Component {
 public:
  static void Describe(Description<DelayAnimator, Component>&) {}

 protected:
  void Started() override {
    if (auto* animation = node->Get<Animation>()) animation->JumpTo(Random::Value());
  }
};
REGISTER(DelayAnimator);

}  // namespace vym
