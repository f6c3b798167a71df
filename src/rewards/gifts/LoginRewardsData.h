#pragma once

#include <vector>

#include "engine/files/Record.h"
#include "state/Price.h"

namespace vym {

struct LoginRewardData {
  int day = 0, coins = 0, moves = 0, imageID = 0;
  RECORD(day, coins, moves, imageID)

  std::vector<Price> Gift() const { return {{coins, Reward::Type::COIN}, {moves, Reward::Type::MOVE}}; }
};

// What each day of a week of logins brings.
struct LoginRewardsData {
  bool enable = true;
  std::vector<LoginRewardData> rewards;
  RECORD(enable, rewards)
};

}  // namespace vym
