#include "economy/offers/IAPCard.h"

#include "economy/store/StoreScript.h"
#include "engine/app/Log.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "ui/MathUtil.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void IAPCard::Describe(Description<IAPCard, Component>& it) {
  it.Fields(FIELD(titleText), FIELD(tagText), FIELD(picture), FIELD(rewardText), FIELD(coinText),
            FIELD(diamondText), FIELD(moveText), FIELD(priceText), FIELD(oldPriceText), FIELD(OfferValue),
            FIELD(NoADSTag));
}
REGISTER(IAPCard);

// An empty text takes what it stands on with it.
static void ShowOnCard(const Ref<Label>& label, const std::string& text) {
  if (!label) return;
  LocalizeConstants::SetDescription(label, text);
  label->node->Parent()->SetActive(!text.empty());
}

static std::string AmountOnCard(int amount) { return amount > 0 ? MathUtil::FormatNumber(amount) : ""; }

static std::string SealOf(const IAPItem& item, IAPCard::OfferType offer) {
  bool isPlainOffer = offer == IAPCard::OfferType::None && item.packType == IAPItem::PackType::SpecialOffer;
  if (item.discountForDisplay.empty() || isPlainOffer) return "";
  return offer == IAPCard::OfferType::Bonus
             ? item.discountForDisplay + "x"
             : LocalizeConstants::Filled("percent_off", item.discountForDisplay);
}

bool IAPCard::Show(const std::string& iapID, OfferType kind) {
  offer = kind;
  IAP_Details = IAPItem::Find(iapID);
  if (!IAP_Details) {
    Log::Warning("an offer sells '{}', which the catalogue does not have", iapID);
    return false;
  }
  const IAPItem& item = *IAP_Details;
  SetTitle(item.title);
  if (picture) picture->SetSprite(Sprite::FromPath(item.Picture()));
  if (rewardText) rewardText->SetText(AmountOnCard(item.Content(Reward::Type::NONE).amount));
  ShowOnCard(coinText, AmountOnCard(item.coinsReward));
  ShowOnCard(diamondText, AmountOnCard(item.diamondsReward));
  ShowOnCard(moveText, AmountOnCard(item.movesReward));
  if (priceText) priceText->SetText(item.localizedPriceString());
  float percent = item.discount;
  if (offer == OfferType::Discount && percent <= 0)
    percent = Numbers::ParseFloat(item.discountForDisplay).value_or(0);
  ShowOnCard(oldPriceText, item.PriceBefore(percent));
  ShowOnCard(OfferValue, SealOf(item, offer));
  if (NoADSTag) NoADSTag->SetActive(item.NoADSTag);
  return true;
}

void IAPCard::SetTitle(const std::string& key) {
  std::string title = key.empty() ? "" : TextLocalization::Get(key);
  if (titleText) titleText->SetText(title);
  ShowOnCard(tagText, title);
}

void IAPCard::Tap(const std::string& source, const std::string& sourceType,
                  const std::string& offerName) const {
  if (!IAP_Details) return;
  if (!SealOf(*IAP_Details, offer).empty()) {
    *StoreScript::StoreEventParam = {IAP_Details->storeID, offer == OfferType::Bonus ? "bonus" : "discount",
                                     IAP_Details->discountForDisplay};
  }
  IAP_Details->Tap(source, sourceType, offerName);
}

}  // namespace vym
