#pragma once

#include <string>

#include "remote/values/RVDiscountData.h"
#include "state/Price.h"

namespace vym {

// Something that the player may want to unlock. It is made when the thing comes on the screen, stays with it
// and is handed to the popups that sell it: what the server says of prices meanwhile changes nothing.
struct UnlockableItemData {
  enum class UnlockableItemTypes { Outfit, Hair, Moves, Dialougue, NoAd };

  UnlockableItemTypes ItemType{};
  std::string ItemSubType;  // the outfit's tier, the number of the hairstyle or answer, or "combo"
  std::string uniqueID;     // watched videos are counted under it
  int CoinCost = 0;         // before any video, in currencyType
  int AdCost = 0;           // videos that there are, or the moves that one video gives
  std::string owner;        // who wears it
  std::string ItemCode;     // for analytics
  std::string answer;       // as it stands on its button; of a combination what it is made of
  std::string comboType;    // the same of an outfit with its hairstyle, "combo_1"
  bool isOfAvatar = false;  // it is chosen where a story begins
  Reward::Type currencyType{};
  PriceData ladder;  // how each video lowers the price; empty when none does

  // Sets the price with its ladder.
  void SetPrice(const Price& full);
  Price FullPrice() const { return {CoinCost, currencyType}; }
  // What is shown and paid.
  Price CurrentPrice() const { return PriceAfter(VideosWatched()); }
  Price PriceAfter(int videos) const;
  int VideosWatched() const;
  int VideosLeft() const;
  // An outfit or a hairstyle: popups leave it in sight.
  bool IsWorn() const {
    return ItemType == UnlockableItemTypes::Outfit || ItemType == UnlockableItemTypes::Hair;
  }
  // Its videos are watched, and they have paid all of it.
  bool IsFree() const { return AdCost > 0 && CurrentPrice().amount == 0; }

  // How events and orders name it: "coin" or "diamond"; "outfit", "hair", "dialougue".
  std::string CurrencyName() const { return currencyType == Reward::Type::DIAMOND ? "diamond" : "coin"; }
  std::string TypeName() const;
  // Where videos for it are asked for: in the buy panel, or when there is too little.
  std::string AdPlacement(bool enough) const;
};

}  // namespace vym
