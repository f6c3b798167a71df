#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct GeneralOffersConfig {
  enum class OfferTypeEnum { None, Discount, Bonus };
  std::string OfferID;
  std::string IAPID;  // of the catalogue; empty hides the row
  OfferTypeEnum OfferType{};
  RECORD(OfferID, IAPID, OfferType)
};

struct SpecialOffersConfig : GeneralOffersConfig {
  enum class OfferScheduleTypeEnum { Perpetual, Transitory, Weekend, DealOfTheDay };
  OfferScheduleTypeEnum OfferScheduleType{};
  std::string StartTime, EndTime;  // of a transitory offer, in the device's own time
  RECORD_ON(GeneralOffersConfig, OfferScheduleType, StartTime, EndTime)

  // Whether it is its time, by the device's own clock.
  bool CanShow() const;
};

// What the store shows, section by section.
struct StoreConfig {
  int version = 0;
  std::vector<SpecialOffersConfig> SpecialOffers;
  std::vector<GeneralOffersConfig> CoinOffers, MoveOffers, ExtraPerks, DiamondsOffers;
  RECORD(version, SpecialOffers, CoinOffers, MoveOffers, ExtraPerks, DiamondsOffers)

  enum class Category { SpecialOffer, CoinOffers, MoveOffers, Extra, DiamondsOffers };
  // None when the list has no such offer.
  const GeneralOffersConfig* GetGeneralOffer(const std::string& OfferID, Category category) const;
  const SpecialOffersConfig* GetSpecialOffers(const std::string& OfferID) const;
  // What it sells; empty when there is no such offer.
  std::string GetIAPID(const std::string& OfferID, Category category) const;
};

}  // namespace vym
