#pragma once

#include <vector>

#include "state/Saved.h"

namespace vym {

// In which order offers come up where the player meets one at a time. Each place goes through its list over
// the launches, and begins again at its end.
struct PopupUpsellData {
  // clang-format off
  enum class UPSELL_TYPES {
    SP1, SP2, SP3, SP4, SP5, SP6, SP7, SP8, SP9, SP10, SP11, CP1, CP2, CP3, CP4, CP5, CP6, CP7, CP8,
    DP1, DP2, DP3, DP4, DP5, DP6, REWARDS, RECOMMEND
  };
  // clang-format on
  using Order = std::vector<UPSELL_TYPES>;

  Order iapUpsellOrder;        // when the store opens
  Order iapUpsellOrderHome;    // on the home screen
  Order iapUpsellOrderIngame;  // behind the deals button
  Order popupUpsellOrder;      // by itself, on the home screen
  Order corousalUpsellOrder;   // the pages of the special offer
  RECORD(iapUpsellOrder, iapUpsellOrderHome, iapUpsellOrderIngame, popupUpsellOrder, corousalUpsellOrder)

  // The same one comes again unless it is marked. None when the order is empty.
  using Next = std::optional<UPSELL_TYPES>;
  Next GetNextIAPUpSell(bool markNext) const { return Step(iapUpsellOrder, lastIap, markNext); }
  Next GetNextHomeIAPUpsell(bool markNext) const { return Step(iapUpsellOrderHome, lastIapHome, markNext); }
  Next GetNextIngameIAPUpsell(bool markNext) const {
    return Step(iapUpsellOrderIngame, lastIapIngame, markNext);
  }
  Next GetNextPopupUpSell(bool markNext) const { return Step(popupUpsellOrder, lastPopup, markNext); }
  Next GetNextHomePopupUpsell(bool markNext) const { return GetNextPopupUpSell(markNext); }

  // Five of them stand for a single offer: then it is the current one. False for the others.
  static bool KeepSingleOffer(UPSELL_TYPES type);

  // As if it had been the last one.
  void SetIapUpsell(UPSELL_TYPES type) const { lastIap = PlaceOf(type, iapUpsellOrder); }
  void SetPopupUpsell(UPSELL_TYPES type) const { lastPopup = PlaceOf(type, popupUpsellOrder); }

 private:
  static Next Step(const Order& order, const OnDevice<int>& last, bool markNext);
  static int PlaceOf(UPSELL_TYPES type, const Order& order);
  static inline const OnDevice<int> lastIap{"last_iap_upsell", -1}, lastIapHome{"last_iap_upsell_home", -1},
      lastIapIngame{"last_iap_upsell_ingame", -1}, lastPopup{"last_popup_upsell", -1};
};

// The orders that ship with the game.
struct PopupUpsellSO {
  PopupUpsellData data;
  RECORD(data)
};

}  // namespace vym
