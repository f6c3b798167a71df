#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "state/Price.h"

namespace vym {

// An entry of the store's catalogue.
struct IAPItem {
  enum class PackType {
    CoinPack,
    MovePack,
    SpecialOffer,
    Noads,
    StoryPack,
    StoryChapterPack,
    DiamondPack,
    SubscriptionPack,
    MiniStoryMenuCard,
    DressHairComboPack
  };

  std::string ID;
  PackType packType{};
  std::string title;
  std::string storeID;  // empty: not sold for money
  float defaultPrice = 0;
  int coinsReward = 0, movesReward = 0, diamondsReward = 0;
  float discount = 0;  // percent
  std::string discountForDisplay;
  int ImageIndex = 0;
  int productType = 0;
  bool NoADSTag = false;
  RECORD(ID, packType, title, storeID, defaultPrice, coinsReward, movesReward, diamondsReward, discount,
         discountForDisplay, ImageIndex, productType, NoADSTag)

  // What it brings of this currency, or else what it has.
  Price Content(Reward::Type wanted) const;
  // Of the whole, or of what it brings of one currency.
  std::string Picture() const;
  std::string Picture(Reward::Type currency) const;

  // The platform's store has prices of its own for each country. They are kept on this device; until there
  // are some, the default price counts.
  void KeepPrice(float price, const std::string& text, const std::string& currency) const;
  float localizedPrice() const;
  std::string localizedPriceString() const;  // "$1.99"
  std::string currencyCode() const;          // "USD"
  std::string PriceWithPeriod() const;       // "$2.99 / Week"; the same for what is paid once
  std::string oldPriceString() const { return PriceBefore(discount); }
  std::string PriceBefore(float percent) const;  // the discount; empty without one

  // Nothing can be bought for money here: tells the events where the player wanted to, and the player so.
  void Tap(const std::string& source, const std::string& sourceType = "",
           const std::string& offerName = "", int totalAttempt = 0) const;

  // The whole catalogue, which ships with the game; the server may change what an entry holds.
  static std::vector<IAPItem>& IAPList();
  static IAPItem* Find(const std::string& id);
  // By what the store calls it.
  static IAPItem* Sold(const std::string& storeID);
  static IAPItem* OfStory(int story);  // all of it
};

}  // namespace vym
