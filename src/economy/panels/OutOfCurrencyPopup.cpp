#include "economy/panels/OutOfCurrencyPopup.h"

#include "economy/offers/IAPItem.h"
#include "economy/wallet/StoreConstants.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using Types = UnlockableItemData::UnlockableItemTypes;

void OutOfCurrencyPopup::Describe(Description<OutOfCurrencyPopup, OKPopup>& it) {}
REGISTER(OutOfCurrencyPopup);

void OutOfCurrencyPopup::SetInfo(const UnlockableItemData& _data, const std::vector<std::string>&,
                                 const std::string&, Action, const AnalyticsParameters&,
                                 Action ArgCloseCallback, Action) {
  data = _data;
  bool moves = data.ItemType == Types::Moves, diamonds = data.currencyType == Reward::Type::DIAMOND;
  int needed = moves ? 0 : data.CurrentPrice().amount - StoreConstants::BalanceOf(data.currencyType);
  OKPopup::SetInfo(TextLocalization::Get(moves ? "out_of_moves" : "not_enough_coins"),
                   moves ? LocalizeConstants::RequiredMovesLocalized()
                         : LocalizeConstants::Needed(needed, diamonds ? "diamond" : "coin"),
                   std::move(ArgCloseCallback));
}

void OutOfCurrencyPopup::ShowOutofMoves(const std::string& adPlacement, const std::string& source) {
  const IAPItem* free = IAPItem::Find("move_pack_free");
  if (auto* popup = PopupManager::Instance().Open<OutOfCurrencyPopup>("OutOfCurrencyPopup")) {
    popup->SetInfo({.ItemType = Types::Moves, .AdCost = free ? free->movesReward : 0},
                   DynamicConstants::outofCurrencyOrder().GetOrder("moves", true), adPlacement, {},
                   {"moves", "level", GameConstants::currentChapterNumber, source});
    popup->Show();
  }
}

void OutOfCurrencyPopup::CloseOpen() {
  if (auto* open = PopupManager::Instance().GetPopupOfType<OutOfCurrencyPopup>()) open->Close();
}

}  // namespace vym
