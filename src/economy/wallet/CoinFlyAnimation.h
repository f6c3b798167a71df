#pragma once

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"
#include "state/Price.h"

namespace engine {
class Image;
}

namespace vym {

// Icons of a reward that spring out and fly into their counter, which pulses as each of them lands.
class CoinFlyAnimation : public engine::Component {
 public:
  static void Describe(engine::Description<CoinFlyAnimation, engine::Component>& it);

  // Above all else on the screen of "from", to the counter of the reward's currency. "then" follows after
  // about 1.2 seconds, unless that screen is gone by then; at once when there is nothing to fly. Nothing is
  // paid here.
  static void StartAnimation(const Price& reward, engine::Node* from, engine::Action then = {});

 private:
  engine::Task Fly(engine::Vec2 start, engine::Action then);
  void Send(engine::Vec2 start, engine::Vec2 end, float angle);

  engine::Ref<engine::Image> coin;  // one icon, hidden; copies of it fly
  Reward::Type currency{};
};

}  // namespace vym
