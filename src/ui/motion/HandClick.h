/*
 * Declares the tapping hand, which is placed and shown by ShowHand and put away by StopHandClick.
 */
#pragma once

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
}

namespace vym {

// A hand that taps, again and again, to show the player where.
class HandClick : public engine::Component {
 public:
  // The order counts: ShowHand reads column and row from the number, three to a row from the top.
  enum class AnchorPoint {
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight
  };
  static void Describe(engine::Description<HandClick, engine::Component>& it);
  void ShowHand(float x, float y, AnchorPoint anchorPoint);
  void ShowHand();
  void StopHandClick();

 protected:
  void Enabled() override;

 private:
  engine::Task Tap();
  void Ripple();

  // When true, fade and first tap both wait for delay seconds.
  bool ShowDelay = false;
  float moveTime = 0.5f, rippleEffectTime = 0.5f, delay = 3;
  // Where the hand draws back to between taps; it touches at zero.
  engine::Vec2 moveOffset{10, 10};
  engine::Ref<engine::Image> handImage, rippleImage;
};

}  // namespace vym
