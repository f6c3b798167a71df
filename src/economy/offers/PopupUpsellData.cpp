#include "economy/offers/PopupUpsellData.h"

#include <algorithm>

#include "state/GameConstants.h"

namespace vym {

PopupUpsellData::Next PopupUpsellData::Step(const Order& order, const OnDevice<int>& last, bool markNext) {
  if (order.empty()) return std::nullopt;
  size_t next = size_t(std::max(-1, *last) + 1) % order.size();
  if (markNext) last = int(next);
  return order[next];
}

bool PopupUpsellData::KeepSingleOffer(UPSELL_TYPES type) {
  using enum UPSELL_TYPES;
  int place = PlaceOf(type, {SP2, SP4, CP2, CP3, CP6});
  if (place >= 0) GameConstants::SingleSpecialOfferID = place;
  return place >= 0;
}

int PopupUpsellData::PlaceOf(UPSELL_TYPES type, const Order& order) {
  auto found = std::ranges::find(order, type);
  return found == order.end() ? -1 : int(found - order.begin());
}

}  // namespace vym
