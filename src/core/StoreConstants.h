#pragma once

#include "core/Saved.h"
#include "engine/PerLaunch.h"

namespace vym {

// The wallet.
class StoreConstants {
 public:
  static inline const Synced<int> totalCoins{"totalCoins"}, earnedCoins{"earnedCoins"},
      boughtCoins{"boughtCoins"};
  static inline const Synced<int> totalDiamonds{"totalDiamonds"}, earnedDiamonds{"earnedDiamonds"},
      boughtDiamonds{"boughtDiamonds"};
  static inline const Synced<int> totalMoves{"totalMoves"};

  // The shares as they were when the session began.
  static inline engine::PerLaunch<int> LocalBoughtCoins{0}, LocalEarnedCoins{0}, LocalBoughtDiamonds{0},
      LocalEarnedDiamonds{0};
};

}  // namespace vym
