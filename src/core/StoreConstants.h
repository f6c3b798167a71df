#pragma once

#include "core/Saved.h"
#include "engine/Event.h"
#include "engine/PerLaunch.h"

namespace vym {

// The wallet. Whoever grants or charges writes the new balance; coins and moves refuse one below 0.
class StoreConstants {
  template <class T>
  using PerLaunch = engine::PerLaunch<T>;
  static void SetCoins(const Synced<int>& saved, const int& balance);
  static void SetDiamonds(const Synced<int>& saved, const int& balance);
  static void SetMoves(const Synced<int>& saved, const int& balance);

 public:
  static inline const Synced<int> totalCoins{"totalCoins", 0, &SetCoins};
  static inline const Synced<int> totalDiamonds{"totalDiamonds", 0, &SetDiamonds};
  static inline const Synced<int> totalMoves{"totalMoves", 0, &SetMoves};
  static inline PerLaunch<engine::Event<>> OnCoinsUpdated, OnDiamondsUpdate, OnMovesUpdated;
  // No moves are left, and it is not the first time that they are set.
  static inline PerLaunch<engine::Event<>> OnMovesFinished;
  static inline const Synced<bool> isFirstTimeZeroMoves{"isFirstTimeZeroMoves"};
  // Raised by whoever takes the move for a chapter.
  static inline PerLaunch<engine::Event<>> MoveDeductionCallback;

  // How much of a balance was bought and earned: bookkeeping for analytics, kept by those who spend.
  static inline const Synced<int> earnedCoins{"earnedCoins"}, boughtCoins{"boughtCoins"};
  static inline const Synced<int> earnedDiamonds{"earnedDiamonds"}, boughtDiamonds{"boughtDiamonds"};
  // The same as they were when the session began.
  static inline PerLaunch<int> LocalBoughtCoins{0}, LocalEarnedCoins{0};
  static inline PerLaunch<int> LocalBoughtDiamonds{0}, LocalEarnedDiamonds{0};
  static void TakeSessionShares();

  static inline const Synced<int> VideoWatchedForNoAds{"VideoWatchedForNoAds"};

  // The coins in the jar of the story's pet; "_" and the pet's name, once it is known.
  static inline PerLaunch<std::string> petName;
  static int GetProgressiveCoins() { return progressiveCoins.Of(petName); }
  static void SetProgressiveCoins(int coins) { progressiveCoins.Of(petName) = coins; }

 private:
  static inline const Synced<int> progressiveCoins{"progressive_coins{}"};
};

}  // namespace vym
