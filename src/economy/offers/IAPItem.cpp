#include "economy/offers/IAPItem.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/store/StoreScript.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/text/Numbers.h"
#include "ui/MathUtil.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

namespace vym {

static engine::PerLaunch<std::vector<IAPItem>> catalogue;

std::vector<IAPItem>& IAPItem::IAPList() {
  if (catalogue->empty()) {
    catalogue = engine::Resources::Data<std::vector<IAPItem>>("ScriptableObjects/IAPList")
                    .value_or(std::vector<IAPItem>());
  }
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
  static constexpr const char* gifts[] = {"Parcel", "Present", "Treasure", "Chest"};
  switch (packType) {
    case PackType::SpecialOffer: return fmt::format("UI/Gifts/{}", gifts[std::clamp(ImageIndex, 0, 3)]);
    case PackType::SubscriptionPack: return "UI/Gifts/Pass";
    case PackType::Noads: return "UI/Gifts/Video";
    default: return Picture(Content(Reward::Type::NONE).currency);
  }
}

std::string IAPItem::localizedPriceString() const { return engine::FormatText("${0:F2}", defaultPrice); }

std::string IAPItem::oldPriceString() const {
  return discount > 0 ? "$" + MathUtil::GetPreDiscountPrice(discount, defaultPrice) : "";
}

void IAPItem::Tap(const std::string& source, const std::string& sourceType,
                  const std::string& offerName) const {
  StoreScript::Local_Iap_Source = source;
  VymFireBaseHelper::UserProperty("intent_iap", 1);
  UnlockEvents::IapGetFirebaseEvents(*this, source, sourceType, offerName);
  auto* notice = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!notice) return;
  notice->SetInfo(localizedPriceString(), TextLocalization::Get("not_on_sale"));
  notice->Show();
}

}  // namespace vym
