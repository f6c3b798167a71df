/*
 * Starts two tweens side by side on one node, one for its scale and one for its local place. Each
 * goal comes from another node if one is named, and otherwise from the command's own value.
 */
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "flow/Command.h"

using namespace engine;

namespace vym {

// Moves and scales something of the scene in one go, to another node's place and scale or to given ones.
class MoveScaleTo : public flow::Command {
 public:
  enum class LoopType { none, loop, pingPong };
  static void Describe(Description<MoveScaleTo, flow::Command>& it) {
    it.Fields(FIELD(target), FIELD(duration), FIELD(easeType), FIELD(loopType), FIELD(waitUntilFinished),
              FIELD_NAMED("toTransform", _toTransform), FIELD_NAMED("toTransformMove", _toTransformMove),
              FIELD_NAMED("toScale", _toScale), FIELD_NAMED("toMove", _toMove));
  }
  void OnEnter() override {
    if (!target) return Continue();
    // Each goal is read once, before the tweens start, so a goal node that moves later is not
    // followed. Without a node or a value for the scale, the target goes to 1, 1 rather than
    // keeping its own.
    Vec2 scale = _toTransform ? _toTransform->Scale() : _toScale;
    Vec2 place = _toTransformMove ? _toTransformMove->LocalPosition() : _toMove;
    // Tweens left from an earlier command would otherwise pull the same node towards their own
    // goals.
    Tween::KillAll(target);
    Tween scaling = Run(Tween::Scale(target, scale, duration));
    Run(Tween::MoveLocal(target, place, duration));
    if (waitUntilFinished) {
      // Both tweens get the same duration and easing, so the end of the scaling stands for both.
      scaling.OnComplete({this, &MoveScaleTo::Continue});
    } else {
      Continue();
    }
  }
  std::string GetSummary() const override {
    return target ? fmt::format("{} over {} seconds", target->name, duration)
                  : "Error: No target object selected";
  }

 private:
  Tween Run(const Tween& tween) const {
    tween.Eased(easeType);
    if (loopType == LoopType::loop) tween.Repeated(-1);
    if (loopType == LoopType::pingPong) tween.BackAndForth(-1);
    return tween;
  }

  Ref<Node> target, _toTransform, _toTransformMove;
  Vec2 _toScale{1, 1}, _toMove;
  float duration = 1;
  Ease easeType = Ease::InOutQuad;
  LoopType loopType = LoopType::none;
  bool waitUntilFinished = true;
};
REGISTER(MoveScaleTo);

}  // namespace vym
