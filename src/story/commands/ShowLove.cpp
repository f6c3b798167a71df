#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"

using namespace engine;

namespace vym {

// Brings the love indicator into the picture or takes it out again: <ShowLove indicator="Love"
// moveType="OUT"/>
class ShowLove : public flow::Command {
 public:
  enum class MoveType { IN, OUT };
  static void Describe(Description<ShowLove, flow::Command>& it) {
    it.Fields(FIELD(indicator), FIELD(tweenTime), FIELD(moveTo), FIELD(defaultPos), FIELD(moveType));
  }
  void OnEnter() override {
    Tween::KillAll(indicator);
    if (moveType == MoveType::IN) {
      indicator->SetActive(true);
      Tween::MoveLocal(indicator, moveTo, tweenTime);
    } else {
      Tween::MoveLocal(indicator, defaultPos, tweenTime).OnComplete({this, &ShowLove::Hide});
    }
    Continue();
  }

 private:
  // Wide screens show the place outside, too.
  void Hide() { indicator->SetActive(false); }

  Ref<Node> indicator;
  float tweenTime = 0.6f;
  Vec2 moveTo{1.28f, -0.98f}, defaultPos{3.15f, -0.98f};
  MoveType moveType = MoveType::IN;
};
REGISTER(ShowLove);

}  // namespace vym
