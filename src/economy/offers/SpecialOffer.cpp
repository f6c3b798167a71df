/*
 * Keeps the timed offers that the remote values bring and fills the cards that sell them. LoadData
 * waits for the fetch and hands the text to SetupOfferData, which replaces whatever was kept
 * before; until then every question about the offers is answered as if there were none. A card
 * takes one entry in init and remembers the product found for it, which onTapBuy then buys.
 */
#include "economy/offers/SpecialOffer.h"

#include "analytics/events/StoreEvents.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameConstants.h"
#include "ui/MathUtil.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

Task SpecialOffer::LoadData() {
  co_await Until([] { return *VymRemoteConfigHelper::isFetched; });
  SetupOfferData(VymRemoteConfigHelper::FetchString("offers_iap_data"));
}

void SpecialOffer::SetupOfferData(const std::string& text) {
  specialOfferData = text.empty() ? std::nullopt : ParseRecord<SpecialOfferData>(text);
}

// Data() looks into the optional without asking, so this has to be true before it is called. A
// list that was read but has no entries counts as not ready.
bool SpecialOffer::isDataReady() { return *specialOfferData && !Data().offer_list.empty(); }

// The frequency is in hours and the difference in seconds: 1.5 means 5400 seconds since the last
// showing. A popup that was never shown is due at once, though not without offers.
bool SpecialOffer::isPopupFrequrncyMet() {
  constexpr double hour = 3600;
  if (!isDataReady()) return false;
  return !offerPopupShownAt.Exists() || DateTime::Now() - offerPopupShownAt >= Data().popup_frequency * hour;
}

// An end that is past or cannot be read gives 0, as does having no offers.
double SpecialOffer::SecondsLeft() {
  auto end = isDataReady() ? DateTime::Parse(Data().end_time) : std::nullopt;
  return end ? std::max(0.0, *end - DateTime::Now()) : 0;
}

// Whole days only, rounded down: 100000 seconds give 1 and the word for a single day. Below 86400
// it is a clock, so 83109 seconds give "23:05:09".
std::string SpecialOffer::GetTimeLeftString() {
  int left = int(SecondsLeft()), days = left / 86400;
  if (days > 0)
    return fmt::format("{} {}", days, TextLocalization::Get(days == 1 ? "daysingular" : "dayplural"));
  return fmt::format("{:02}:{:02}:{:02}", left / 3600, left / 60 % 60, left % 60);
}

void SpecialOfferHandler::Describe(Description<SpecialOfferHandler, Component>& it) {
  it.Fields(FIELD(coinImage), FIELD(originalCoinsTF), FIELD(offerCoinsTF), FIELD(originalPriceTF),
            FIELD(offerPriceTF), FIELD(BonusAmountTF))
      .Operations(OPERATION(onTapBuy));
}
REGISTER(SpecialOfferHandler);

// A bonus brings more coins for the same price, a discount the same coins for less.
void SpecialOfferHandler::init(const SpecialOfferData::Offer& data) {
  const IAPItem* original = IAPItem::Sold(data.original_IAP_ID);
  offered = IAPItem::Sold(data.offer_IAP_ID);
  // onTapBuy needs a product in offered, so a card without one is switched off. A missing original
  // only hides the old price further down.
  node->SetActive(offered);
  if (!offered) return;
  bool isBonus = data.offer_benefit_type == "bonus", isDiscount = data.offer_benefit_type == "discount";
  // With 1000 coins before and 1500 now, a bonus shows both numbers and hides the old price; a
  // discount hides the old number and shows the old price.
  bool hasBoth = data.original_coins > 0 && data.offer_coins > 0 && data.original_coins != data.offer_coins;
  // The types count from 0 and the pictures from 1: 0 gives Coin1, and 4 or more gives Coin5.
  coinImage->SetSprite(
      Sprite::FromPath(fmt::format("UI/Packs/Coin{}", std::clamp(data.coin_image_type + 1, 1, 5))));
  offerCoinsTF->SetText(MathUtil::FormatNumber(data.offer_coins));
  originalCoinsTF->SetText(MathUtil::FormatNumber(data.original_coins));
  originalCoinsTF->node->SetActive(hasBoth && !isDiscount);
  originalPriceTF->SetText(original ? original->localizedPriceString() : "");
  originalPriceTF->node->SetActive(original && !isBonus);
  offerPriceTF->SetText(offered->localizedPriceString());
  BonusAmountTF->SetText(isBonus      ? "+" + MathUtil::FormatPercent(data.offer_benefit)
                         : isDiscount ? "- " + MathUtil::FormatPercent(data.offer_benefit)
                                      : "");
}

void SpecialOfferHandler::onTapBuy() {
  std::string scene = Scenes::ActiveName();
  std::string place = G::isStoreLoaded               ? "store"
                      : scene == "_StoriesSelection" ? "storyselection"
                      : scene == "ChapterEndScreen"  ? "chapterend"
                                                     : "ingame";
  // Sent before the connection is checked, so a tap at the chapter's end counts even when no
  // purchase follows.
  if (place == "chapterend") StoreEvents::DisplayEndLevelOffers("tap", *offered, "offer_iap");
  if (G::isNetConnected(place)) offered->Tap("timed_offer");
}

}  // namespace vym
