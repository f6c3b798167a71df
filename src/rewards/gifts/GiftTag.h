#pragma once

#include <vector>

#include "engine/tree/Component.h"
#include "state/Price.h"

namespace engine {
class Label;
}

namespace vym {

// Says what a gift holds, see UI/Rewards/GiftTag: a sign and an amount for each currency that it brings.
class GiftTag : public engine::Component {
 public:
  static void Describe(engine::Description<GiftTag, engine::Component>& it);
  void Show(const std::vector<Price>& gift);

 private:
  engine::Ref<engine::Label> coins, diamonds, moves;
};

}  // namespace vym
