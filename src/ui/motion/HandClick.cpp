/*
 * Plays a hand that taps in a loop, with a ripple at each touch. ShowHand activates the node,
 * Enabled resets both pictures and starts Tap, and Tap calls Ripple each round until StopHandClick
 * ends the show.
 */
#include "ui/motion/HandClick.h"

#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void HandClick::Describe(Description<HandClick, Component>& it) {
  it.Fields(FIELD(ShowDelay), FIELD(moveTime), FIELD(rippleEffectTime), FIELD(moveOffset), FIELD(delay),
            FIELD(handImage), FIELD(rippleImage))
      .Operations(OPERATION(StopHandClick));
}
REGISTER(HandClick);

void HandClick::Enabled() {
  handImage->SetAlpha(0);
  rippleImage->node->SetScale(0);
  // The fade waits as long as Tap does, so the hand appears when it starts to move.
  Tween::Fade(handImage, 1, 0.1f).Eased(Ease::OutExpo).Delayed(ShowDelay ? delay : 0);
  Start(Tap());
}

Task HandClick::Tap() {
  if (ShowDelay) co_await Seconds(delay);
  while (true) {
    // Awaited, so the ripple starts only when the hand has arrived.
    co_await Tween::Move(handImage->node, {}, moveTime);
    Tween::Move(handImage->node, moveOffset, moveTime);
    Ripple();
    // Covers the way back and a rest of 1.5 seconds; with moveTime 0.5 a round takes 2.5 seconds.
    co_await Seconds(moveTime + 1.5f);
  }
}

void HandClick::Ripple() {
  rippleImage->SetColor({});
  rippleImage->node->SetScale(0);
  Tween::Fade(rippleImage, 0, 0.7f).Eased(Ease::OutExpo).Delayed(0.2f);
  Tween::Scale(rippleImage->node, 1, rippleEffectTime).Eased(Ease::OutSine);
}

void HandClick::ShowHand(float x, float y, AnchorPoint anchorPoint) {
  int place = int(anchorPoint);
  // BottomCenter is 7: column 1 gives x 0.5, row 2 gives y 0.
  Vec2 anchor{float(place % 3) / 2, 1 - float(place / 3) / 2};
  node->SetAnchors(anchor, anchor);
  node->SetAnchoredPosition({x, y});
  ShowHand();
}

void HandClick::ShowHand() { node->SetActive(true); }

void HandClick::StopHandClick() {
  // Pictures carry the fades and their nodes the moves and scales, so both are cleared.
  Tween::KillAll(handImage);
  Tween::KillAll(handImage->node);
  Tween::KillAll(rippleImage);
  Tween::KillAll(rippleImage->node);
  node->SetActive(false);
}

}  // namespace vym
