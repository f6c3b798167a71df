#pragma once

#include <string>

#include "dressup/outfits/DressupCostData.h"
#include "engine/tree/Action.h"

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
  // Says what is missing; the action runs once there is enough.
  void ShowOutofcurrencyPopup(engine::Action onEnough) const;

 private:
  const DressCost& Cost() const;
  std::string Key() const;  // of the videos that lower its price

  int coinsID, costIndex;
};

}  // namespace vym
