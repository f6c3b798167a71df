/*
 * Gives a node a random speed, place, opacity and size once, then raises it every frame until it
 * destroys itself.
 */
#include "engine/app/Random.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// A heart that floats up the screen.
class FTUEHeart : public Component {
 public:
  static void Describe(Description<FTUEHeart, Component>& it) {}

 protected:
  void Started() override {
    speed = Random::Range(1.f, 3.f);
    node->SetAnchoredPosition({Random::Range(-700.f, 700.f), 0});
    node->Need<Image>()->SetAlpha(Random::Range(0.1f, 0.4f));
    node->SetScale(Random::Range(0.25f, 1.f));
  }
  void EachFrame() override {
    Vec2 at = node->AnchoredPosition();
    // The step is per frame, not per second: at speed 2, a heart that starts at 0 passes 1500 on
    // frame 751.
    node->SetAnchoredPosition({at.x, at.y + speed});
    if (at.y + speed > 1500) Destroy(node);
  }

 private:
  float speed = 0;  // a frame
};
REGISTER(FTUEHeart);

}  // namespace vym
