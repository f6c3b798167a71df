#pragma once

#include "engine/Record.h"

namespace vym {

// What the player gets.
struct Reward {
  enum class Type { NONE, COIN, MOVE, DIAMOND, COINS_MOVES };
  Type type = Type::NONE;
  int Amount = 0;
  int Weight = 100;  // chance against the others where one is drawn
  RECORD(type, Amount, Weight)
};

}  // namespace vym
