#pragma once

#include <vector>

#include "engine/files/Record.h"

namespace vym {

// Coins that fill a jar while a story is played.
struct ProgressiveRewardData {
  int reward = 0, version = 0;
  std::vector<int> storyList;
  RECORD(reward, version, storyList)
};

}  // namespace vym
