#pragma once

#include "remote/values/Reward.h"

namespace vym {

// What something costs or brings: 400 coins, 6 diamonds, a move.
struct Price {
  int amount = 0;
  Reward::Type currency = Reward::Type::COIN;

  bool operator==(const Price&) const = default;
};

// Where coins and diamonds came from.
enum class Share { Earned, Bought };

}  // namespace vym
