#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Moves its node a little to and fro, lets it grow and shrink or turns it, for as long as it is seen.
class Sway : public Component {
 public:
  static void Describe(Description<Sway, Component>& it) {
    it.Fields(FIELD(reach), FIELD(grow), FIELD(turn), FIELD(seconds));
  }

 protected:
  void Enabled() override {
    rest = node->AnchoredPosition();
    scale = node->Scale();
    rotation = node->Rotation();
    moving = Tween::Value(this, 0, 1, seconds, {this, &Sway::Show}).Eased(Ease::InOutSine).BackAndForth(-1);
  }
  void Disabled() override {
    moving.Kill();
    Show(0);
  }

 private:
  void Show(float share) {
    if (reach != Vec2{}) node->SetAnchoredPosition(rest + reach * share);
    if (grow != 0) node->SetScale(scale * (1 + grow * share));
    if (turn != 0) node->SetRotation(rotation + turn * share);
  }

  Vec2 reach, rest, scale;
  float grow = 0, turn = 0, rotation = 0, seconds = 2;
  Tween moving;
};
REGISTER(Sway);

}  // namespace vym
