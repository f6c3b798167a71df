#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/ScrollView.h"

using namespace engine;

namespace vym {

// A list that glides from its end to its start when it appears; the first time after a delay.
class ScrollAnimation : public Component {
 public:
  static void Describe(Description<ScrollAnimation, Component>& it) {
    it.Fields(FIELD(animationTime), FIELD(easeType), FIELD(delayTime));
  }

 protected:
  void Enabled() override { Start(Glide()); }
  void Disabled() override { gliding.Kill(); }

 private:
  Task Glide() {
    co_await EndOfFrame();
    auto* list = node->Get<ScrollView>();
    if (!list) co_return;
    list->SetHorizontalPosition(1);
    gliding = Tween::Value(list, 1, 0, animationTime, {list, &ScrollView::SetHorizontalPosition})
                  .Eased(easeType)
                  .Delayed(std::exchange(delayTime, 0.f));
  }

  float animationTime = 1.5f, delayTime = 0;
  Ease easeType = Ease::OutExpo;
  Tween gliding;
};
REGISTER(ScrollAnimation);

}  // namespace vym
