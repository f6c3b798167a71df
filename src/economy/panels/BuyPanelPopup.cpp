#include "economy/panels/BuyPanelPopup.h"

#include "analytics/events/UnlockEvents.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "state/StoreConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void BuyPanelPopup::Describe(Description<BuyPanelPopup, UnlockPopup>& it) { it.Fields(FIELD(balance)); }
REGISTER(BuyPanelPopup);

void BuyPanelPopup::Open(const UnlockableItemData& item, Ref<UnlockOwner> owner) {
  auto* popup = PopupManager::Instance().Open<BuyPanelPopup>("BuyPanelPopup");
  if (!popup) return;
  // An outfit with its hairstyle is sold as it is: no video lowers its price.
  bool isCombo = item.ItemSubType == "combo";
  std::vector<std::string> combo{"buy", "all_access", "story_iap"};
  popup->SetInfo(item, owner,
                 isCombo ? combo : DynamicConstants::BuyPanelOrder().GetOrder(item.CurrencyName(), true));
  static const std::map<std::string, const char*> questions = {{"dialogue", "choose_this"},
                                                               {"dress", "get_this_outfit"},
                                                               {"hair", "get_this_hairstyle"},
                                                               {"combo", "fit_check"}};
  popup->titleText->SetText(TextLocalization::Get(questions.at(popup->ItemName())));
  popup->Show();
  if (item.IsFree()) popup->Unlock(true);  // the game ended right after its last video
}

void BuyPanelPopup::CloseOpen() {
  if (auto* open = PopupManager::Instance().GetPopupOfType<BuyPanelPopup>()) open->Close();
}

void BuyPanelPopup::Update() {
  if (finished) return;
  balance->Show({StoreConstants::BalanceOf(data.currencyType), data.currencyType});
  ShowSlots();
}

std::string BuyPanelPopup::ItemName() const {
  using enum UnlockableItemData::UnlockableItemTypes;
  if (data.ItemSubType == "combo") return "combo";
  return data.ItemType == Dialougue ? "dialogue" : data.ItemType == Hair ? "hair" : "dress";
}

std::string BuyPanelPopup::OfferSource() const {
  return fmt::format("sufficient_{}_tray_{}", data.CurrencyName(), ItemName());
}

// Trays tell of outfits and hairstyles themselves.
void BuyPanelPopup::LogEvent(const std::string& action) const {
  if (ItemName() != "dialogue") return;
  UnlockEvents::UnlockDialogueBuyPanelEvents(action, data.ItemCode, action == "shown" ? "dialogue" : action,
                                             OfferSource());
}

}  // namespace vym
