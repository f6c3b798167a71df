#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "state/Saved.h"

namespace vym {

// The wallet. Balances live in the player's progress and are changed by assigning to them. What was bought
// and earned is only counted for analytics; nobody keeps it in step with the balances.
class StoreConstants {
  static void SetCoins(const Synced<int>& saved, const int& coins);
  static void SetDiamonds(const Synced<int>& saved, const int& diamonds);
  static void SetMoves(const Synced<int>& saved, const int& moves);

 public:
  // An impossible number of coins or moves is refused; diamonds take any.
  static inline const Synced<int> totalCoins{"totalCoins", 0, &SetCoins};
  static inline const Synced<int> totalDiamonds{"totalDiamonds", 0, &SetDiamonds};
  static inline const Synced<int> totalMoves{"totalMoves", 0, &SetMoves};
  static inline const Synced<int> earnedCoins{"earnedCoins"}, boughtCoins{"boughtCoins"};
  static inline const Synced<int> earnedDiamonds{"earnedDiamonds"}, boughtDiamonds{"boughtDiamonds"};
  static inline const Synced<bool> isFirstTimeZeroMoves{"isFirstTimeZeroMoves"};
  static inline const Synced<int> VideoWatchedForNoAds{"VideoWatchedForNoAds"};

  // The coins in the jar of the story's pet, once the pet is known.
  static Synced<int> ProgressiveCoins() { return progressiveCoins.Of(*petName); }
  static void UpdatePetName();

  using Changed = engine::PerLaunch<engine::Event<>>;
  static inline Changed OnCoinsUpdated, OnDiamondsUpdate, OnMovesUpdated;
  static inline Changed OnMovesFinished;  // there were none before either: free ones may begin to refill
  static inline Changed MoveDeductionCallback;  // raised by whoever charges a move for a chapter

  // The shares as they were when the session began, or another save took over.
  static void BeginSession();
  static inline engine::PerLaunch<int> LocalBoughtCoins{0}, LocalEarnedCoins{0}, LocalBoughtDiamonds{0},
      LocalEarnedDiamonds{0};

 private:
  static bool IsCurrencyInRange(int currentAmount, int newAmount) {
    return currentAmount >= 0 && newAmount >= 0;
  }
  static inline const Synced<int> progressiveCoins{"progressive_coins{}"};
  static inline engine::PerLaunch<std::string> petName;
};

}  // namespace vym
