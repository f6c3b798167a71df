#include "economy/offers/UnlockableItemData.h"

#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

namespace vym {

void UnlockableItemData::SetPrice(const Price& full) {
  CoinCost = full.amount;
  currencyType = full.currency;
  const PriceData* found = DynamicConstants::GetDiscountData().GetPriceData(full.amount);
  ladder = found ? *found : PriceData();
  AdCost = std::max(0, ladder.GetTotalPrgress());
}

int UnlockableItemData::VideosWatched() const { return GameConstants::GetDiscountItemProgress(uniqueID); }
int UnlockableItemData::VideosLeft() const { return std::max(0, AdCost - VideosWatched()); }

Price UnlockableItemData::PriceAfter(int videos) const {
  return {AdCost > 0 ? ladder.GetPrice(videos) : CoinCost, currencyType};
}

std::string UnlockableItemData::TypeName() const {
  static constexpr const char* names[] = {"outfit", "hair", "moves", "dialougue", "noad"};
  return names[size_t(ItemType)];
}

std::string UnlockableItemData::AdPlacement(bool enough) const {
  if (ItemType == UnlockableItemTypes::Dialougue) {
    return enough ? GameConstants::GetUnlockDialogueBPPlacementID(currencyType)
                  : GameConstants::GetUnlockDialogueOCPlacementID(currencyType);
  }
  const char* kind = ItemType == UnlockableItemTypes::Hair ? "hair"
                     : ItemSubType == "cheap"              ? "hd"
                     : ItemSubType == "expensive"          ? "pd"
                                                           : "td";
  if (isOfAvatar) return fmt::format("{}_video_start_{}", kind, enough ? "buypanel" : "no_coins");
  return fmt::format("{}_{}_{}s", kind, enough ? "suffpanel" : "insuffpanel", CurrencyName());
}

}  // namespace vym
