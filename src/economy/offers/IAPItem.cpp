#include "economy/offers/IAPItem.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/store/StoreScript.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/text/Numbers.h"
#include "state/Saved.h"
#include "ui/MathUtil.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

namespace vym {

static engine::PerLaunch<std::vector<IAPItem>> catalogue;

std::vector<IAPItem>& IAPItem::IAPList() {
  if (catalogue->empty())
    catalogue = engine::Resources::Shipped<std::vector<IAPItem>>("ScriptableObjects/IAPList");
  return catalogue;
}

IAPItem* IAPItem::Find(const std::string& id) {
  auto found = std::ranges::find(IAPList(), id, &IAPItem::ID);
  return found == IAPList().end() ? nullptr : &*found;
}

IAPItem* IAPItem::Sold(const std::string& storeID) {
  auto found = std::ranges::find(IAPList(), storeID, &IAPItem::storeID);
  return storeID.empty() || found == IAPList().end() ? nullptr : &*found;
}

IAPItem* IAPItem::OfStory(int story) { return Find(fmt::format("story_pack_{}", story)); }

Price IAPItem::Content(Reward::Type wanted) const {
  const Price contents[] = {{coinsReward, Reward::Type::COIN},
                            {movesReward, Reward::Type::MOVE},
                            {diamondsReward, Reward::Type::DIAMOND}};
  auto has = [](const Price& content) { return content.amount > 0; };
  auto found = std::ranges::find_if(contents, [&](auto& c) { return has(c) && c.currency == wanted; });
  if (found == std::end(contents)) found = std::ranges::find_if(contents, has);
  return found == std::end(contents) ? Price() : *found;
}

std::string IAPItem::Picture(Reward::Type currency) const {
  std::string thing = currency == Reward::Type::MOVE      ? "Move"
                      : currency == Reward::Type::DIAMOND ? "Diamond"
                                                          : "Coin";
  // What doesn't lie in a small pile comes by post.
  if (ImageIndex > 3) return fmt::format("UI/Gifts/{}Post", thing);
  constexpr const char* piles[] = {"1", "1", "3", "5"};
  return fmt::format("UI/Packs/{}", thing + piles[std::max(0, ImageIndex)]);
}

std::string IAPItem::Picture() const {
  if (storeID.empty()) return movesReward > 0 ? "UI/Gifts/MoveVideo" : "UI/Gifts/Video";
  static constexpr const char* gifts[] = {"SmallParcel", "Parcel", "Treasure", "Chest"};
  switch (packType) {
    case PackType::SpecialOffer: return fmt::format("UI/Gifts/{}", gifts[std::clamp(ImageIndex, 0, 3)]);
    case PackType::SubscriptionPack: return "UI/Gifts/Pass";
    case PackType::Noads: return "UI/Gifts/Video";
    default: return Picture(Content(Reward::Type::NONE).currency);
  }
}

// By what the store calls it.
static const OnDevice<float> keptPrice{"{}_localized_price"};
static const OnDevice<std::string> keptText{"{}_localized_price_string"},
    keptCurrency{"{}_currencyCode", "USD"};

void IAPItem::KeepPrice(float price, const std::string& text, const std::string& currency) const {
  keptPrice.Of(storeID) = price;
  keptText.Of(storeID) = text;
  keptCurrency.Of(storeID) = currency;
}

float IAPItem::localizedPrice() const {
  float kept = keptPrice.Of(storeID);
  return kept > 0 ? kept : defaultPrice;
}
std::string IAPItem::currencyCode() const { return keptCurrency.Of(storeID); }

std::string IAPItem::localizedPriceString() const {
  std::string kept = keptText.Of(storeID);
  if (!kept.empty()) return kept;
  return engine::Numbers::CurrencySymbol(currencyCode()) + MathUtil::FormatPrice(defaultPrice);
}

std::string IAPItem::PriceWithPeriod() const {
  static constexpr std::pair<const char*, const char*> periods[] = {
      {"_week", "per_week"}, {"_month", "per_month"}, {"_quarter", "per_quarter"}};
  auto period = std::ranges::find_if(periods, [this](auto& row) { return ID.ends_with(row.first); });
  if (packType != PackType::SubscriptionPack || period == std::end(periods)) return localizedPriceString();
  return LocalizeConstants::Per(localizedPriceString(), period->second);
}

std::string IAPItem::PriceBefore(float percent) const {
  if (percent <= 0) return "";
  std::string before = MathUtil::GetPreDiscountPrice(percent, localizedPrice());
  return engine::Numbers::CurrencySymbol(currencyCode()) + before;
}

void IAPItem::Tap(const std::string& source, const std::string& sourceType, const std::string& offerName,
                  int totalAttempt) const {
  StoreScript::Local_Iap_Source = source;
  VymFireBaseHelper::UserProperty("intent_iap", 1);
  UnlockEvents::IapGetFirebaseEvents(*this, source, sourceType, offerName, totalAttempt);
  auto* notice = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!notice) return;
  notice->SetInfo(localizedPriceString(), TextLocalization::Get("not_on_sale"));
  notice->Show();
}

}  // namespace vym
