#include "dressup/trays/DressUpCombo.h"

#include "analytics/events/OutfitEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/outfits/PayFor.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "dressup/trays/DressupManager.h"
#include "dressup/trays/HairDressComboPopup.h"
#include "dressup/trays/HairSelectionInGame.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/wallet/PriceTag.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Until a card is tapped for the first time.
static const Synced<int> newTagShown{"SDressComboNewTagShown"};

void DressUpCombo::Describe(Description<DressUpCombo, Component>& it) {
  it.Fields(FIELD(outfit), FIELD(hair), FIELD(comboName), FIELD(plus), FIELD(check), FIELD(ribbon),
            FIELD(rim), FIELD(price))
      .Operations(OPERATION(OnTap), OPERATION(Buy));
}
REGISTER(DressUpCombo);

DressupManager& DressUpCombo::Manager() const { return *node->GetAbove<DressupManager>(); }

void DressUpCombo::SetInfo(const DressHairComboData::ComboInfo& info) {
  combo = info;
  both = {.ItemType = UnlockableItemData::UnlockableItemTypes::Outfit,
          .ItemSubType = "combo",
          .uniqueID = fmt::format("S{}_C{}_COMBO{}", GameConstants::currentStoryNumber,
                                  GameConstants::combinedChapterNumber(), combo.comboIndex),
          .CoinCost = combo.Cost().amount,
          .owner = Manager().Wearer().node->name,
          .ItemCode = combo.productID,
          .comboType = Type(),
          .currencyType = combo.Cost().currency};
  outfit->SetSprite(Manager().Outfits().Picture(Dress()));
  hair->SetSprite(Manager().Hairstyles().Picture(combo.hairIndex));
  hair->node->SetActive(combo.hairIndex > 0);
  plus->SetActive(combo.hairIndex > 0);
  comboName->SetText("#" + combo.displayName);
  Show();
}

bool DressUpCombo::IsWorn() const {
  return Manager().Outfits().Worn() == Dress() && Manager().Hairstyles().Worn() == combo.hairIndex;
}
bool DressUpCombo::IsOwned() const {
  return Manager().Outfits().IsOwned(Dress()) && Manager().Hairstyles().IsOwned(combo.hairIndex);
}

bool DressUpCombo::IsForSale() const {
  return !Manager().Outfits().IsOwned(Dress()) && !Manager().Hairstyles().IsOwned(combo.hairIndex);
}

Price DressUpCombo::CurrentPrice() const {
  if (IsForSale()) return both.CurrentPrice();
  const UnlockableItemData* missing = Manager().Outfits().IsOwned(Dress())
                                          ? Manager().Hairstyles().Item(combo.hairIndex)
                                          : Manager().Outfits().Item(Dress());
  return missing ? missing->CurrentPrice() : Price();
}

void DressUpCombo::Show() const {
  rim->SetActive(IsWorn());
  check->SetActive(IsOwned());
  price->node->SetActive(!IsOwned());
  price->Show(CurrentPrice());
  ribbon->SetActive(newTagShown == 0 && !IsOwned());
}

void DressUpCombo::OnTap() {
  newTagShown = 1;
  bool isExplained = HairDressComboPopup::Introduce();
  if (IsWorn()) return Buy();
  Manager().TryTogether(Dress(), combo.hairIndex);
  if (IsOwned()) return;
  if (!isExplained) UnlockOffers::UpdateCountShowStoryIAP("dress");
  UnlockEvents::HairDressGetButton("show", "dress", Type());
}

void DressUpCombo::Buy() {
  if (IsOwned()) return;
  if (!IsForSale()) {
    bool hasOutfit = Manager().Outfits().IsOwned(Dress());
    return hasOutfit ? Manager().Hairstyles().Buy() : Manager().Outfits().Buy();
  }
  UnlockEvents::HairDressGetButton("tap", "dress", Type());
  UnlockPopup::Open(both, this);
  UnlockEvents::HairDressBuyPanel("show", "dress", Type(), "");
}

bool DressUpCombo::Pay(bool byVideos) {
  if (IsOwned()) return true;
  auto payment = PayFor(both, byVideos, Type());
  if (!payment) return false;
  Manager().Outfits().Own(Dress());
  Manager().Hairstyles().Own(combo.hairIndex);
  OutfitEvents::unlockItemFirebaseEvents("buy_panel", both.owner, *payment, Type(), "ingame_1");
  Manager().Bought();
  return true;
}

void DressUpCombo::Closed() {
  UnlockEvents::HairDressBuyPanel("tap", "dress", Type(), "close");
  if (!IsOwned()) Manager().PointAtOwned();
}

}  // namespace vym
