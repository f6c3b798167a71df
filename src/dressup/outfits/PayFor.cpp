#include "dressup/outfits/PayFor.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFireBaseHelper.h"
#include "economy/offers/UnlockableItemData.h"
#include "state/StoreConstants.h"

namespace vym {

std::optional<OutfitEvents::Payment> PayFor(const UnlockableItemData& item, bool byVideos,
                                            const std::string& what) {
  Price price = byVideos ? Price{0, item.currencyType} : item.CurrentPrice();
  if (price.amount == 0) {
    std::string last = VymAdHelper::lastVideoType;
    return OutfitEvents::Payment::For(item, price, last.empty() ? "video" : last);
  }
  auto share = StoreConstants::Pay(price);
  if (!share) return std::nullopt;
  std::string by = VymFireBaseHelper::spendVirtualCurrency(price, what, *share);
  return OutfitEvents::Payment::For(item, price, price.amount < item.CoinCost ? "combined" : by);
}

}  // namespace vym
