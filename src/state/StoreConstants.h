#pragma once

#include <limits>
#include <optional>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "state/Price.h"
#include "state/Saved.h"

namespace vym {

// The wallet. Everybody reads the balances; only Earn and Pay change them:
//   StoreConstants::Earn({150, Reward::Type::COIN});
//   if (auto share = StoreConstants::Pay(price)) VymFireBaseHelper::spendVirtualCurrency(price, "dress",
//   *share);
class StoreConstants {
  static constexpr int any = std::numeric_limits<int>::min();

 public:
  // Reads like the number that it is.
  class Balance {
   public:
    Balance(const char* key, int least) : saved(key), least(least) {}
    int operator*() const { return std::max<int>(least, saved); }
    operator int() const { return **this; }
    std::string Key() const { return saved.Key(); }

   private:
    friend class StoreConstants;
    Synced<int> saved;
    int least;  // a damaged save can hold less
  };
  static inline const Balance totalCoins{"totalCoins", 0}, totalDiamonds{"totalDiamonds", 0},
      totalMoves{"totalMoves", 0};
  // Where the coins and diamonds came from. Events tell it; a share may fall below nothing.
  static inline const Balance earnedCoins{"earnedCoins", any}, boughtCoins{"boughtCoins", any};
  static inline const Balance earnedDiamonds{"earnedDiamonds", any}, boughtDiamonds{"boughtDiamonds", any};

  static int BalanceOf(Reward::Type currency) { return PurseOf(currency).balance; }
  static bool Covers(const Price& price) { return BalanceOf(price.currency) >= price.amount; }

  // A balance stops at the greatest number that it can hold.
  static void Earn(const Price& reward, Share share = Share::Earned);
  // Says which share paid. With too little nothing is taken, and there is none.
  static std::optional<Share> Pay(const Price& price);

  // How many moves came by waiting, in all.
  static inline const Synced<int> FreeMoves{"freeMoves"};

  using Changed = engine::PerLaunch<engine::Event<>>;
  static inline Changed OnCoinsUpdated, OnDiamondsUpdate, OnMovesUpdated;
  static inline Changed OnMovesFinished;        // the last one was paid: free ones may begin to refill
  static inline Changed MoveDeductionCallback;  // raised by whoever charges a move for a chapter

  static inline const Synced<int> VideoWatchedForNoAds{"VideoWatchedForNoAds"};

  // The coins in the jar of the story's pet, once the pet is known.
  static Synced<int> ProgressiveCoins() { return progressiveCoins.Of(*petName); }
  static void UpdatePetName();

 private:
  // What belongs to a currency.
  struct Purse {
    Reward::Type currency;
    const Balance &balance, *earned, *bought;
    Changed& changed;
  };
  static const Purse& PurseOf(Reward::Type currency);
  static void Set(const Purse& purse, int amount);

  static inline const Synced<int> progressiveCoins{"progressive_coins{}"};
  static inline engine::PerLaunch<std::string> petName;
};

}  // namespace vym
