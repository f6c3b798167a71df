#pragma once

#include "dressup/DressupCostData.h"

namespace vym {

// What a paid answer costs, and what happens to the wallet. An answer is bought once: in later visits it is
// free.
class PaidOption {
 public:
  PaidOption(int coinsID, int costIndex) : coinsID(coinsID), costIndex(costIndex) {}

  // Less after watched videos, see the discount ladders.
  int GetRequiredCoins() const;
  Reward::Type Currency() const;
  bool HasEnoughCurrency() const;
  bool IsBought() const;
  void Buy() const;

 private:
  const DressCost& Cost() const;

  int coinsID, costIndex;
};

}  // namespace vym
