#pragma once

#include <string>

#include "engine/widgets/Button.h"
#include "remote/values/Reward.h"

namespace vym {

// Something that the player wants to unlock, as it is handed to the panels that sell it.
struct UnlockableItemData {
  enum class UnlockableItemTypes { Outfit, Hair, Moves, Dialougue, NoAd };

  UnlockableItemTypes ItemType{};
  std::string ItemSubType;
  std::string uniqueID;  // videos and discounts are counted under it
  int CoinCost = 0;
  int AdCost = 0;  // videos that unlock it, or the moves that one video gives
  std::string owner;
  engine::Ref<engine::Button> onCompletePurchase;
  std::string ItemCode;  // for analytics
  Reward::Type currencyType{};
};

}  // namespace vym
