#include "dressup/trays/DressUpCombo.h"

#include "analytics/events/OutfitEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "dressup/outfits/PayFor.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "dressup/trays/DressupManager.h"
#include "dressup/trays/HairDressComboPopup.h"
#include "dressup/trays/HairSelectionInGame.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/store/SwapCoinsBanner.h"
#include "economy/wallet/PriceTag.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

// Until a card is tapped for the first time.
static const Synced<int> newTagShown{"SDressComboNewTagShown"};

void DressUpCombo::Describe(Description<DressUpCombo, Component>& it) {
  it.Fields(FIELD(outfit), FIELD(hair), FIELD(comboName), FIELD(plus), FIELD(check), FIELD(ribbon),
            FIELD(rim), FIELD(getButton), FIELD(price), FIELD(moneyText))
      .Operations(OPERATION(OnTap), OPERATION(Buy));
}
REGISTER(DressUpCombo);

DressupManager& DressUpCombo::Manager() const { return *node->GetAbove<DressupManager>(); }

void DressUpCombo::SetInfo(const DressHairComboData::ComboInfo& info, std::optional<Color> sign) {
  combo = info;
  both = {.ItemType = UnlockableItemData::UnlockableItemTypes::Outfit,
          .ItemSubType = "combo",
          .uniqueID = fmt::format("S{}_C{}_COMBO{}", GameConstants::currentStoryNumber,
                                  GameConstants::combinedChapterNumber(), combo.comboIndex),
          .CoinCost = combo.Cost().amount,
          .owner = Manager().Wearer().node->name,
          .ItemCode = combo.productID,
          .answer = TextLocalization::Get("combo_parts"),
          .comboType = Type(),
          .currencyType = combo.Cost().currency};
  if (!combo.UseCurrencyPurchase()) {
    const IAPItem* known = IAPItem::Sold(combo.productID);
    product = known ? *known
                    : IAPItem{.ID = Type(),
                              .packType = IAPItem::PackType::DressHairComboPack,
                              .storeID = combo.productID,
                              .defaultPrice = 0.99f};
  }
  bool isOnePicture = !combo.thumbnail.empty(), hasHair = !isOnePicture && combo.hairIndex > 0;
  outfit->SetSprite(isOnePicture ? Sprite::FromPath(combo.thumbnail) : Manager().Outfits().Picture(Dress()));
  hair->SetSprite(Manager().Hairstyles().Picture(combo.hairIndex));
  hair->node->SetActive(hasHair);
  plus->SetActive(hasHair);
  if (sign) ribbon->Need<Image>()->SetColor(*sign);
  comboName->SetText(combo.Name());
  Show();
}

bool DressUpCombo::IsWorn() const {
  return Manager().Outfits().Worn() == Dress() && Manager().Hairstyles().Worn() == combo.hairIndex;
}
bool DressUpCombo::IsOwned() const {
  return Manager().Outfits().IsOwned(Dress()) && Manager().Hairstyles().IsOwned(combo.hairIndex);
}

// Those of its parts that the player doesn't have.
std::vector<const UnlockableItemData*> DressUpCombo::Missing() const {
  std::vector<const UnlockableItemData*> missing;
  if (!Manager().Outfits().IsOwned(Dress())) missing.push_back(Manager().Outfits().Item(Dress()));
  if (!Manager().Hairstyles().IsOwned(combo.hairIndex)) {
    missing.push_back(Manager().Hairstyles().Item(combo.hairIndex));
  }
  std::erase(missing, nullptr);
  return missing;
}

// Diamonds as the store exchanges them.
static int InCoins(const Price& price) {
  return price.amount * (price.currency == Reward::Type::DIAMOND ? SwapCoinsBanner::Coins : 1);
}

bool DressUpCombo::IsOffered() const {
  int alone = 0;
  for (const UnlockableItemData* part : Missing()) alone += InCoins(part->CurrentPrice());
  return combo.UseCurrencyPurchase() && InCoins(both.CurrentPrice()) < alone;
}

bool DressUpCombo::IsWorthIt() const {
  return !combo.UseCurrencyPurchase() || Missing().size() < 2 || IsOffered();
}

void DressUpCombo::Show() const {
  node->SetActive(IsWorthIt());
  auto missing = Missing();
  bool isOffered = IsOffered(), isLast = missing.size() == 1;
  bool isBought = IsWorn() && Manager().SellsTogether();
  bool isForMoney = product && !missing.empty();
  rim->SetActive(IsWorn());
  check->SetActive(missing.empty());
  getButton->SetActive(isBought);
  price->node->SetActive(!isForMoney && !isBought && (isOffered || isLast));
  for (auto* tag : node->AllBelow<PriceTag>(Hidden::Too)) {
    tag->Show(isLast && !isOffered ? missing[0]->CurrentPrice() : both.CurrentPrice());
  }
  moneyText->node->Parent()->SetActive(isForMoney);
  if (isForMoney) moneyText->SetText(product->localizedPriceString());
  ribbon->SetActive(newTagShown == 0 && !missing.empty());
}

void DressUpCombo::OnTap() {
  newTagShown = 1;
  if (IsWorn()) return Buy();
  bool isExplained = (product || IsOffered()) && HairDressComboPopup::Introduce();
  Manager().TryTogether(Dress(), combo.hairIndex);
  if (IsOwned()) return;
  if (!isExplained) UnlockOffers::UpdateCountShowStoryIAP("dress");
  if (Manager().SellsTogether()) UnlockEvents::HairDressGetButton("show", "dress", Type());
}

void DressUpCombo::Buy() {
  if (IsOffered()) UnlockEvents::HairDressGetButton("tap", "dress", Type());
  Offer();
}

void DressUpCombo::Offer() {
  if (IsOwned()) return;
  if (product) return product->Tap("combo");
  if (!IsOffered()) {
    bool hasOutfit = Manager().Outfits().IsOwned(Dress());
    return hasOutfit ? Manager().Hairstyles().Buy() : Manager().Outfits().Buy();
  }
  isBuying = StoreConstants::Covers(both.CurrentPrice());
  UnlockPopup::Open(both, this);
  if (isBuying) UnlockEvents::HairDressBuyPanel("show", "dress", Type(), "");
}

bool DressUpCombo::Pay(bool byVideos) {
  if (IsOwned()) return true;
  auto payment = PayFor(both, byVideos, Type());
  if (!payment) return false;
  Manager().Outfits().Own(Dress());
  Manager().Hairstyles().Own(combo.hairIndex);
  Manager().TryTogether(Dress(), combo.hairIndex);  // events name it, also when its parts were put on apart
  OutfitEvents::unlockItemFirebaseEvents("buy_panel", both.owner, *payment, Type(), "ingame_1");
  Manager().Bought();
  return true;
}

void DressUpCombo::Closed() {
  if (std::exchange(isBuying, false)) UnlockEvents::HairDressBuyPanel("tap", "dress", Type(), "close");
  if (!IsOwned()) Manager().PointAtOwned();
}

}  // namespace vym
