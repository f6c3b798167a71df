#include "story/menus/PaidOption.h"

#include "analytics/VymFirebaseConstants.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/wallet/StoreConstants.h"
#include "engine/app/Log.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/RVDiscountData.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

namespace vym {

const DressCost& PaidOption::Cost() const {
  const DressCost* cost = DynamicConstants::GetDialogueCostDataByIndex(costIndex);
  static const DressCost free;
  if (!cost) engine::Log::Error("no price has the number {}", costIndex);
  return cost ? *cost : free;
}

Reward::Type PaidOption::Currency() const { return Cost().type; }

std::string PaidOption::Key() const {
  return fmt::format("S{}C{}unlock{}", GameConstants::currentStoryNumber,
                     GameConstants::combinedChapterNumber(), coinsID);
}

int PaidOption::GetRequiredCoins() const {
  int full = Cost().cost;
  int videos = GameConstants::GetDiscountItemProgress(Key());
  const PriceData* ladder = DynamicConstants::GetDiscountData().GetPriceData(full);
  return videos < 1 || !ladder ? full : ladder->GetPrice(videos);
}

static const Synced<int>& Wallet(Reward::Type currency) {
  return currency == Reward::Type::DIAMOND ? StoreConstants::totalDiamonds : StoreConstants::totalCoins;
}

bool PaidOption::HasEnoughCurrency() const { return Wallet(Currency()) >= GetRequiredCoins(); }
bool PaidOption::IsBought() const { return GameConstants::isDialogueUnlocked(coinsID); }

void PaidOption::Buy() const {
  Wallet(Currency()) -= GetRequiredCoins();
  GameConstants::UnlockDialogue(coinsID);
}

void PaidOption::ShowOutofcurrencyPopup(engine::Action onEnough) const {
  auto* popup = PopupManager::Instance().Open<OutOfCurrencyPopup>("OutOfCurrencyPopup");
  if (!popup) return;
  bool diamonds = Currency() == Reward::Type::DIAMOND;
  const char* name = diamonds ? "diamond" : "coin";
  VymFirebaseConstants::dialogue_type = "text";
  popup->SetInfo({.ItemType = UnlockableItemData::UnlockableItemTypes::Dialougue,
                  .ItemSubType = std::to_string(coinsID),
                  .uniqueID = Key(),
                  .CoinCost = Cost().cost,
                  .currencyType = Currency()},
                 DynamicConstants::outofCurrencyOrder().GetOrder(name, true),
                 GameConstants::GetUnlockDialogueOCPlacementID(Currency()), std::move(onEnough),
                 {diamonds ? "diamonds" : "coins", "response", GameConstants::currentChapterNumber,
                  fmt::format("out_of_{}s_popup_unlock_response", name)});
  popup->Show();
}

}  // namespace vym
