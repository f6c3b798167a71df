#include "story/menus/PaidOption.h"

#include "analytics/VymFirebaseConstants.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/wallet/StoreConstants.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

namespace vym {

PaidOption::PaidOption(int coinsID, int costIndex) : coinsID(coinsID) {
  const DressCost* cost = DynamicConstants::GetDialogueCostDataByIndex(costIndex);
  if (!cost) throw std::runtime_error(fmt::format("no price has the number {}", costIndex));
  data.ItemType = UnlockableItemData::UnlockableItemTypes::Dialougue;
  data.ItemSubType = std::to_string(coinsID);
  data.uniqueID = fmt::format("S{}C{}unlock{}", GameConstants::currentStoryNumber,
                              GameConstants::combinedChapterNumber(), coinsID);
  data.SetPrice(cost->ToPrice());
}

bool PaidOption::IsBought() const { return GameConstants::isDialogueUnlocked(coinsID); }

bool PaidOption::Buy() const {
  if (!StoreConstants::Pay(GetRequiredCoins())) return false;
  GameConstants::UnlockDialogue(coinsID);
  return true;
}

void PaidOption::ShowOutofcurrencyPopup(engine::Action onEnough) const {
  auto* popup = PopupManager::Instance().Open<OutOfCurrencyPopup>("OutOfCurrencyPopup");
  if (!popup) return;
  bool diamonds = data.currencyType == Reward::Type::DIAMOND;
  const char* name = diamonds ? "diamond" : "coin";
  VymFirebaseConstants::dialogue_type = "text";
  popup->SetInfo(data, DynamicConstants::outofCurrencyOrder().GetOrder(name, true),
                 GameConstants::GetUnlockDialogueOCPlacementID(data.currencyType), std::move(onEnough),
                 {diamonds ? "diamonds" : "coins", "response", GameConstants::currentChapterNumber,
                  fmt::format("out_of_{}s_popup_unlock_response", name)});
  popup->Show();
}

}  // namespace vym
