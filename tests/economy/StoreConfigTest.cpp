#include <gtest/gtest.h>

#include "economy/offers/IAPItem.h"
#include "economy/store/StoreConfig.h"
#include "engine/TestApp.h"
#include "engine/app/Clock.h"
#include "engine/text/DateTime.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace vym;

// A deal of the day, and an offer for the hours from noon to three on a Sunday.
TEST(StoreConfig, OffersComeAtTheirTime) {
  const char* store = R"({"storeconfig": {"SpecialOffers": [
      {"OfferID": "always"}, {"OfferID": "weekend", "OfferScheduleType": "Weekend"},
      {"OfferID": "deal", "OfferScheduleType": "DealOfTheDay"},
      {"OfferID": "hours", "OfferScheduleType": "Transitory", "IAPID": "special_offer_1",
       "StartTime": "06/15/2025 12:00:00", "EndTime": "06/15/2025 15:00:00"},
      {"OfferID": "broken", "OfferScheduleType": "Transitory", "StartTime": "soon", "EndTime": "later"}]}})";
  TestApp app({{"Scenes/First.xml", "<Scene/>"}, {"ScriptableObjects/StoreConfig.json", store}});
  const StoreConfig& config = *DynamicConstants::StoreOrder();
  struct {
    const char *when, *live;
  } moments[] = {{"06/15/2025 12:00:00", "always weekend deal "},
                 {"06/15/2025 12:00:01", "always weekend hours "},
                 {"06/15/2025 15:00:00", "always weekend deal "},
                 {"06/16/2025 13:00:00", "always deal "}};
  for (const auto& moment : moments) {
    engine::Clock::SetWall(engine::DateTime::Parse(moment.when)->ToUnix());
    std::string live;
    for (const auto& offer : config.SpecialOffers) live += offer.CanShow() ? offer.OfferID + " " : "";
    EXPECT_EQ(live, moment.live) << moment.when;
  }
  EXPECT_EQ(config.GetIAPID("hours", StoreConfig::Category::SpecialOffer), "special_offer_1");
  EXPECT_EQ(config.GetIAPID("hours", StoreConfig::Category::CoinOffers), "");
}

TEST(StoreConfig, AProductHasThePriceOfTheStoreOrItsOwn) {
  TestApp app({{"Scenes/First.xml", "<Scene/>"}});
  IAPItem pack{.storeID = "test.pack", .defaultPrice = 1.99f, .discount = 50};
  EXPECT_EQ(pack.localizedPriceString() + " " + pack.oldPriceString(), "$1.99 $3.98");
  GameConstants::currentLanguage = std::string("German");
  EXPECT_EQ(pack.localizedPriceString(), "$1,99");
  pack.KeepPrice(2.5f, "", "EUR");
  EXPECT_EQ(pack.localizedPriceString() + " " + pack.oldPriceString(), "€1,99 €5");
  pack.KeepPrice(2.5f, "2,50 €", "EUR");
  EXPECT_EQ(pack.localizedPriceString(), "2,50 €");
}
