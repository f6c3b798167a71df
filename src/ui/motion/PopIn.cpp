#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Comes with a small spring whenever it is shown, also while the game's clock stands. At first it takes no taps:
// whoever reads on with quick ones shall not answer what has only just come.
class PopIn : public Component {
 public:
  static void Describe(Description<PopIn, Component>& it) { it.Fields(FIELD(settles)); }

 protected:
  void Enabled() override {
    node->SetScale(0.9f);
    growing = Tween::Scale(node, 1, 0.22f).Eased(Ease::OutBack).OnRealTime();
    node->GetOrAdd<CanvasGroup>()->interactable = false;
    Start(Settle());
  }
  void Disabled() override {
    growing.Kill();
    node->SetScale(1);
    node->Get<CanvasGroup>()->interactable = true;
  }

 private:
  Task Settle() {
    co_await RealSeconds(settles);
    node->Get<CanvasGroup>()->interactable = true;
  }

  float settles = 0.5f;  // after so many seconds
  Tween growing;
};
REGISTER(PopIn);

}  // namespace vym
