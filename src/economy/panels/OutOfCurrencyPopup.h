#pragma once

#include "economy/offers/UnlockableItemData.h"
#include "ui/popups/OKPopup.h"

namespace vym {

// The player lacks coins, diamonds or moves for what was chosen: says how many.
class OutOfCurrencyPopup : public OKPopup {
 public:
  static void Describe(engine::Description<OutOfCurrencyPopup, OKPopup>& it);

  struct AnalyticsParameters {
    std::string Type;  // "coins", "diamonds" or "moves"
    std::string Item;
    int Level = 0;
    std::string Source;
  };
  using OKPopup::SetInfo;
  void SetInfo(const UnlockableItemData& _data, const std::vector<std::string>& _slotOrder,
               const std::string& _adPlacement, engine::Action _onEnoughCoins,
               const AnalyticsParameters& parameters, engine::Action ArgCloseCallback = {},
               engine::Action _OnProgress = {});

  // No moves left for the current story's next chapter.
  static void ShowOutofMoves(const std::string& adPlacement, const std::string& source);
  static void CloseOpen();

  UnlockableItemData data;
};

}  // namespace vym
