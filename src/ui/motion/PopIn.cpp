#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Comes with a small spring whenever it is shown, also while the game's clock stands.
class PopIn : public Component {
 public:
  static void Describe(Description<PopIn, Component>&) {}

 protected:
  void Enabled() override {
    node->SetScale(0.9f);
    growing = Tween::Scale(node, 1, 0.22f).Eased(Ease::OutBack).OnRealTime();
  }
  void Disabled() override {
    growing.Kill();
    node->SetScale(1);
  }

 private:
  Tween growing;
};
REGISTER(PopIn);

}  // namespace vym
