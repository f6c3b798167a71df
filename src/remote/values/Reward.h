#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/text/DateTime.h"

namespace vym {

// What the player gets.
struct Reward {
  enum class Type { NONE, COIN, MOVE, DIAMOND, COINS_MOVES, SUBSCRIPTION_IAP };
  Type type = Type::NONE;
  int Amount = 0;
  int Weight = 100;  // chance against the others where one is drawn
  RECORD(type, Amount, Weight)
};

// What is paid out together.
struct RewardSet {
  std::string Key;  // of a redeem code: the code
  std::vector<Reward> Rewards;
  std::string Date;  // of a redeem code: since when it is valid
  RECORD(Key, Rewards, Date)

  // The smallest date when there is none.
  engine::DateTime GetDate() const { return engine::DateTime::Parse(Date).value_or(engine::DateTime()); }
};

}  // namespace vym
