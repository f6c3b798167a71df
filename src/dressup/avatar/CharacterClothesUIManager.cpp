#include "dressup/avatar/CharacterClothesUIManager.h"

#include "analytics/events/OutfitEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/DressHairFlipConfig.h"
#include "dressup/looks/WardrobeTile.h"
#include "dressup/outfits/PayFor.h"
#include "economy/panels/BuyPanelPopup.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "story/stage/OutfitTier.h"

using namespace engine;

namespace vym {

static const OutfitTier& KindOf(int choice) { return outfitTiers[choice - 1]; }

void CharacterClothesUIManager::Describe(Description<CharacterClothesUIManager, Component>& it) {
  it.Fields(FIELD(ClothHolder)).Operations(OPERATION(clothSelected), OPERATION(buyCloth));
}
REGISTER(CharacterClothesUIManager);

Synced<int> CharacterClothesUIManager::Purchased(int choice) const {
  const std::string& owner = character->node->Need<CharacterClothes>()->Owner();
  return CharacterClothes::AvatarBought(owner, GameConstants::currentStoryNumber, choice);
}

void CharacterClothesUIManager::SetInfo(Character* selected) {
  character = selected;
  auto* clothes = character->node->Need<CharacterClothes>();
  worn = std::clamp(int(clothes->AvatarDress()), 1, 4);
  items.assign(ClothHolder.size(), {});
  for (int choice = 1; choice <= int(ClothHolder.size()); ++choice) {
    WardrobeTile* tile = ClothHolder[size_t(choice - 1)];
    std::string outfit = clothes->GetDress(choice - 1);
    tile->node->SetActive(!outfit.empty());
    tile->SetInfo(clothes->GetDedicatedDressThumbnail(outfit), clothes->GetDressTag(choice - 1),
                  DressHairFlipConfig::Current().FlipDress);
    const DressCost* cost = choice > 1 ? DynamicConstants::AvatarDressCost(choice - 2) : nullptr;
    if (!cost) continue;
    UnlockableItemData& item = items[size_t(choice - 1)];
    item = {.ItemSubType = KindOf(choice).name,
            .uniqueID = Purchased(choice).Key(),
            .owner = character->node->name,
            .isOfAvatar = true};
    item.SetPrice(cost->ToPrice());
  }
  ShowTiles();
}

void CharacterClothesUIManager::ShowTiles() const {
  for (int choice = 1; choice <= int(ClothHolder.size()); ++choice) {
    ClothHolder[size_t(choice - 1)]->Show(choice == worn, isClothPurchased(choice),
                                          items[size_t(choice - 1)].CurrentPrice());
  }
  if (auto* screen = node->GetAbove<SelectionUIScript>()) screen->ShowDone();
}

void CharacterClothesUIManager::clothSelected(int choice) {
  auto* clothes = character->node->Need<CharacterClothes>();
  if (choice == worn || clothes->GetDress(choice - 1).empty()) return;
  worn = choice;
  if (isClothPurchased(worn)) clothes->AvatarDress() = worn;
  ShowTiles();
  node->GetAbove<SelectionUIScript>()->TryOn({this, &CharacterClothesUIManager::PutOn}, worn > 1);
  TellChoice("tap", "tap_clothes_avatar");
}

void CharacterClothesUIManager::PutOn() {
  character->node->Need<CharacterClothes>()->SelectDefaultDress(worn);
}

void CharacterClothesUIManager::PointAtOwned() const {
  for (int choice = 1; choice <= int(ClothHolder.size()); ++choice) {
    if (isClothPurchased(choice)) ClothHolder[size_t(choice - 1)]->Hop();
  }
}

std::string CharacterClothesUIManager::Outfit() const {
  return character->node->Need<CharacterClothes>()->GetDress(worn - 1);
}

void CharacterClothesUIManager::TellChoice(const std::string& action, const std::string& event) const {
  if (!character) return;
  for (const std::string& name : {std::string("character_selected_clothes"), event}) {
    OutfitEvents::CharacterSelectedClothes(character->node->name, Outfit(), KindOf(worn).label, "start", "",
                                           action, name);
  }
}

// --- Buying

void CharacterClothesUIManager::buyCloth() {
  const UnlockableItemData& item = items[size_t(worn - 1)];
  if (isClothPurchased(worn)) return;
  if (StoreConstants::Covers(item.CurrentPrice())) {
    isBuying = true;
    BuyPanelPopup::Open(item, this);
  } else {
    OutOfCurrencyPopup::OpenForAvatar(item, this);
  }
}

void CharacterClothesUIManager::Closed() {
  if (std::exchange(isBuying, false)) {
    UnlockEvents::ShowBuyPanelEvents(KindOf(worn).tile, "start", "You", "close");
  }
  if (!isClothPurchased(worn)) PointAtOwned();
}

bool CharacterClothesUIManager::Pay(bool byVideos) {
  if (isClothPurchased(worn)) return true;
  auto payment = PayFor(items[size_t(worn - 1)], byVideos, "dress");
  if (!payment) return false;
  Purchased(worn) = 1;
  character->node->Need<CharacterClothes>()->ChangeDefaultDress(worn);
  GameConstants::SetDressUnlockSource(Outfit(), payment->by);
  OutfitEvents::ClothesFirebaseEvents(worn - 1, "start", *payment, "You", "0");
  ShowTiles();
  node->GetAbove<SelectionUIScript>()->Bought();
  return true;
}

}  // namespace vym
