#pragma once

#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct LoginRewardData {
  int day = 0, coins = 0, moves = 0, imageID = 0;
  RECORD(day, coins, moves, imageID)
};

// What each day of a week of logins brings.
struct LoginRewardsData {
  bool enable = true;
  std::vector<LoginRewardData> rewards;
  RECORD(enable, rewards)
};

}  // namespace vym
