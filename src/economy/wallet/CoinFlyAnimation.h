#pragma once

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace vym {

// Lets icons of a reward spring out and fly into their counter, which pulses as each of them lands.
class CoinFlyAnimation : public engine::Component {
 public:
  static void Describe(engine::Description<CoinFlyAnimation, engine::Component>& it);

  // To the counter of this currency, or to "to" when none is on the screen. OnComplete follows after about
  // 1.2 seconds, unless the screen is gone by then. Nothing is paid here.
  void StartAnimation(engine::Node* from, engine::Node* to, engine::Action OnComplete = {});

 private:
  engine::Task Fly(engine::Vec2 start, engine::Vec2 end, engine::Action OnComplete);
  void Send(engine::Vec2 start, engine::Vec2 end, float angle);
  void Land();

  engine::Ref<engine::Node> coin;  // one icon, hidden; copies of it fly
};

}  // namespace vym
