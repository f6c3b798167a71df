#include "economy/store/StoreConfig.h"

#include "engine/text/DateTime.h"
#include "remote/values/DynamicConstants.h"

using namespace engine;

namespace vym {

bool SpecialOffersConfig::CanShow() const {
  using enum OfferScheduleTypeEnum;
  DateTime now = DateTime::Now();
  switch (OfferScheduleType) {
    case Perpetual: return true;
    case Transitory: {
      auto start = DateTime::Parse(StartTime), end = DateTime::Parse(EndTime);
      return start && end && *start < now && now < *end;
    }
    case Weekend: return now.DayOfWeek() == 0 || now.DayOfWeek() == 6;
    // The deal of the day gives way to whatever is there for a short time only.
    case DealOfTheDay:
      return std::ranges::none_of(DynamicConstants::StoreOrder()->SpecialOffers, [](auto& offer) {
        return offer.OfferScheduleType == Transitory && offer.CanShow();
      });
  }
  return false;
}

template <class Offer>
static const Offer* WithId(const std::vector<Offer>& offers, const std::string& id) {
  auto found = std::ranges::find(offers, id, &Offer::OfferID);
  return found == offers.end() ? nullptr : &*found;
}

const GeneralOffersConfig* StoreConfig::GetGeneralOffer(const std::string& id, Category category) const {
  switch (category) {
    case Category::CoinOffers: return WithId(CoinOffers, id);
    case Category::MoveOffers: return WithId(MoveOffers, id);
    case Category::Extra: return WithId(ExtraPerks, id);
    case Category::DiamondsOffers: return WithId(DiamondsOffers, id);
    case Category::SpecialOffer: return nullptr;
  }
  return nullptr;
}

const SpecialOffersConfig* StoreConfig::GetSpecialOffers(const std::string& id) const {
  return WithId(SpecialOffers, id);
}

std::string StoreConfig::GetIAPID(const std::string& id, Category category) const {
  const GeneralOffersConfig* offer =
      category == Category::SpecialOffer ? GetSpecialOffers(id) : GetGeneralOffer(id, category);
  return offer ? offer->IAPID : "";
}

}  // namespace vym
