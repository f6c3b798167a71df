#pragma once

#include "economy/offers/UnlockableItemData.h"
#include "engine/tree/Action.h"

namespace vym {

// A paid answer on the screen, with the price that it came with. It is bought once: in later visits it is
// free.
class PaidOption {
 public:
  PaidOption(int coinsID, int costIndex);

  Price GetRequiredCoins() const { return data.CurrentPrice(); }
  bool IsBought() const;
  // Nothing happens when there is too little.
  bool Buy() const;
  // Says what is missing; the action runs once there is enough.
  void ShowOutofcurrencyPopup(engine::Action onEnough) const;

 private:
  int coinsID;
  UnlockableItemData data;
};

}  // namespace vym
