#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// What the word game gives: free skips and hints, and coins by level.
struct WordConnectData {
  struct Levels {
    int x = 0, y = 0;  // the first and the last
    RECORD(x, y)
  };
  struct RewardMap {
    Levels levelRange;
    int rewardAmount = 0;
    RECORD(levelRange, rewardAmount)
  };

  int skipCount = 0, hintCount = 0;
  std::vector<RewardMap> rewardMapping;
  RECORD(skipCount, hintCount, rewardMapping)

  int GetReward(int levelNumber) const {
    for (const RewardMap& map : rewardMapping) {
      if (map.levelRange.x <= levelNumber && levelNumber <= map.levelRange.y)
        return std::max(0, map.rewardAmount);
    }
    return 0;
  }
};

}  // namespace vym
