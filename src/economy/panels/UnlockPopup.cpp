#include "economy/panels/UnlockPopup.h"

#include <set>

#include "analytics/VymFirebaseConstants.h"
#include "economy/offers/IAPItem.h"
#include "economy/panels/BuyPanelPopup.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "economy/store/StoreUI.h"
#include "economy/store/SwapCoinsBanner.h"
#include "economy/wallet/StoreConstants.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/OfferOrder.h"
#include "start/GameManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using Types = UnlockableItemData::UnlockableItemTypes;

void UnlockPopup::Describe(Description<UnlockPopup, MessagePopup>& it) {
  it.Fields(FIELD(slotContainer), FIELD(moreOffersText)).Operations(OPERATION(OnMoreOffers));
}

void UnlockPopup::Open(const UnlockableItemData& item, Ref<UnlockOwner> owner) {
  if (StoreConstants::Covers(item.CurrentPrice())) {
    BuyPanelPopup::Open(item, owner);
  } else {
    OutOfCurrencyPopup::Open(item, owner);
  }
}

UnlockPopup* UnlockPopup::FindOpen() { return PopupManager::Instance().GetPopupOfType<UnlockPopup>(); }

void UnlockPopup::SetInfo(const UnlockableItemData& item, Ref<UnlockOwner> who,
                          std::vector<std::string> order) {
  data = item;
  owner = who;
  finished = false;
  slotOrder = std::move(order);
  if (!data.ItemCode.empty()) EventContext::item_code = data.ItemCode;
  if (auto* behind = node->Get<Image>()) {
    // An answer that is still in sight can be tapped instead; clothes are bought with the eyes.
    behind->catchesTouch = data.ItemType != Types::Dialougue;
    if (data.ItemType == Types::Outfit || data.ItemType == Types::Hair) behind->SetAlpha(0.3f);
  }
  PlaceSlots();
  moreOffersText->SetText(TextLocalization::Get(CanSwap() ? "swap_coins" : "more_offers"));
  PopupManager::PopupClosedEvent->Add({this, &UnlockPopup::Update});
}

// Also when it comes back from behind the store.
void UnlockPopup::Enabled() { Update(); }

// --- Slots

namespace {
struct SlotKind {
  const char *id, *slot;
  bool wide = false;
};
// What an order can name; all else there is a product of the catalogue.
constexpr SlotKind kinds[] = {
    {"ad", "MovesVideo", true},   {"buy", "Buy", true},          {"ad_discount", "LowerPrice"},
    {"story_iap", "UnlockStory"}, {"unlock_all", "UnlockStory"}, {"allPass", "AllAccess"},
    {"all_access", "AllAccess"},  {"rewards", "FreeRewards"},    {"special_offer", "SpecialOffer"}};
constexpr SlotKind product{"", "Product"};
}  // namespace

void UnlockPopup::PlaceSlots() {
  for (auto& slot : slots) {
    if (slot) Destroy(slot->node);
  }
  slots.clear();
  Node* column = slotContainer->Parent();
  std::set<std::string> placed;
  bool hasCards = false;
  for (std::string id : slotOrder) {
    // Each video counts once: what has a price has one slot for them.
    if (id == "ad" && data.ItemType != Types::Moves) id = "ad_discount";
    if (id == "ad_discount" && data.VideosLeft() == 0 && data.AdCost > 0)
      id = DynamicConstants::GetNextDiscountSlotID(true);
    if (!placed.insert(id).second) continue;
    auto kind = std::ranges::find(kinds, id, &SlotKind::id);
    const SlotKind& found = kind == std::end(kinds) ? product : *kind;
    auto* slot = Template::Find(std::string("UI/Slots/") + found.slot)
                     .Instantiate<PurchaseSlot>(found.wide ? column : slotContainer.Get());
    if (!slot) continue;
    if (!slot->SetInfo(*this, id)) {
      Destroy(slot->node);
      continue;
    }
    if (found.wide) slot->node->SetSiblingIndex(slotContainer->SiblingIndex());
    hasCards |= !found.wide;
    slots.push_back(slot);
  }
  slotContainer->SetActive(hasCards);
}

void UnlockPopup::ShowSlots() {
  for (auto& slot : slots) {
    if (slot) slot->Refresh();
  }
}

std::string UnlockPopup::PrimaryIapName() const {
  for (const std::string& id : slotOrder) {
    if (TraySlotRotation::IsUnlockAll(id) || TraySlotRotation::IsAllAccess(id)) return id;
  }
  auto product = std::find_if(slotOrder.rbegin(), slotOrder.rend(),
                              [](auto& id) { return IAPItem::Find(id) != nullptr; });
  return product == slotOrder.rend() ? "" : *product;
}

void UnlockPopup::Tell(OpenScreens& screens) const {
  screens.discount = data.ladder.discount;
  screens.iapName = PrimaryIapName();
}

// --- What the slots say

void UnlockPopup::VideoWatched() {
  if (finished) return;
  bool free = data.IsFree();
  if (data.ItemType == Types::Dialougue) {
    VymFirebaseConstants::unlockDialogueAttemptFirebaseEvents(data, false, AttemptSource());
    if (free) VymFirebaseConstants::unlockDialogueAttemptFirebaseEvents(data, true, AttemptSource());
  } else if (data.ItemType == Types::Outfit || data.ItemType == Types::Hair) {
    VymFirebaseConstants::TellVideo(data, AttemptSource());
  }
  if (owner) owner->PriceChanged();
  if (free) return Unlock(true);
  if (data.VideosLeft() == 0) PlaceSlots();
  Update();
}

void UnlockPopup::Unlock(bool byVideos) {
  if (finished || !owner || !owner->Pay(byVideos)) return;
  LogEvent("buy");
  Close();
  GameManager::Save(true);
}

// The store gives a diamond for 150 coins.
bool UnlockPopup::CanSwap() const {
  return data.currencyType == Reward::Type::DIAMOND && StoreConstants::Covers({SwapCoinsBanner::Coins});
}

void UnlockPopup::OnMoreOffers() {
  Reward::Type section = CanSwap()                       ? Reward::Type::COINS_MOVES
                         : data.ItemType == Types::Moves ? Reward::Type::MOVE
                                                         : data.currencyType;
  StoreUI::Open(section, CanSwap() ? "insufficient_moves_tray_swap_currency" : Source() + "_moreoffers");
}

// --- Its life

void UnlockPopup::Show() {
  LogEvent("shown");
  MessagePopup::Show();
}

void UnlockPopup::Close() {
  if (finished) return CloseSilently();
  finished = true;
  LogEvent("close");
  Ref<UnlockOwner> told = owner;
  CloseSilently();
  if (told) told->Closed();
}

void UnlockPopup::CloseSilently() {
  finished = true;
  Popup::Close();
}

}  // namespace vym
