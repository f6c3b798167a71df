/*
 * Swings a picture between its place and a point 15 higher with a single tween, whose handle is
 * kept so that StopAnimation can end it.
 */
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"

using namespace engine;

namespace vym {

// Its picture hops until it is told to stop.
class BirthdayButton : public Component {
 public:
  static void Describe(Description<BirthdayButton, Component>& it) {
    it.Fields(FIELD(image)).Operations(OPERATION(StartAnimation), OPERATION(StopAnimation));
  }
  void StartAnimation() {
    // The goal is counted from where the picture is at the call: from a height of 100 it hops to
    // 115.
    Vec2 up = image->node->WorldPosition() + Vec2{0, 15};
    hopping = Tween::MoveWorld(image->node, up, 0.6f).BackAndForth(10000);
  }
  void StopAnimation() { hopping.Kill(true); }

 private:
  Ref<Image> image;
  Tween hopping;
};
REGISTER(BirthdayButton);

}  // namespace vym
