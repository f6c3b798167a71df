#include "economy/panels/UnlockPopup.h"

#include <map>
#include <set>

#include "analytics/EventContext.h"
#include "analytics/events/OutfitEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/BuyPanelPopup.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/panels/RelayDiscountPopup.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "economy/store/StoreScript.h"
#include "economy/store/StoreUI.h"
#include "engine/app/Contains.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Toast.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/OfferOrder.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using Types = UnlockableItemData::UnlockableItemTypes;

void UnlockPopup::Describe(Description<UnlockPopup, MessagePopup>& it) {
  it.Fields(FIELD(slotContainer), FIELD(moreOffersText), FIELD(allOffers), FIELD(answerText))
      .Operations(OPERATION(OnMoreOffers), OPERATION(OnAllOffers));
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
  EventContext::item_code = data.ItemCode;
  if (auto* behind = node->Get<Image>()) {
    // An answer that is still in sight can be tapped instead; clothes are bought with the eyes.
    behind->catchesTouch = data.ItemType != Types::Dialougue;
    if (data.IsWorn()) behind->SetAlpha(0.12f);
  }
  if (answerText) {
    answerText->node->Parent()->SetActive(!data.answer.empty());
    LocalizeConstants::ApplyArabicDescriptionLayout(answerText, data.answer);
    answerText->SetText(data.answer);
  }
  PlaceSlots();
  PlaceBadge();
  PopupManager::PopupClosedEvent->Add({this, &UnlockPopup::OnPopupClosed});
}

bool UnlockPopup::IsOnTop() const {
  return !GameConstants::isStoreLoaded && PopupManager::Instance().GetActivePopup() == this;
}

void UnlockPopup::OnPopupClosed(std::type_index) {
  if (finished || !IsOnTop()) return;
  if (node->IsActive()) return Update();
  Enable(false);  // the steps of its price had its place
  PopupManager::Instance().ShadeOnce();
}

// Also when it comes back from behind the store.
void UnlockPopup::Enabled() {
  if (finished || !IsOnTop()) return;
  moreOffersText->SetText(TextLocalization::Get(CanSwap() ? "swap_coins" : "more_offers"));
  if (allOffers) allOffers->SetActive(CanSwap());
  Update();
}

// --- Slots

namespace {
struct SlotKind {
  const char *id, *slot;
  bool wide = false;
};
// What an order can name; all else there is a product of the catalogue.
constexpr SlotKind kinds[] = {
    {"ad", "MovesVideo", true},    {"ad_steps", "WatchVideos", true}, {"buy", "Buy", true},
    {"ad_discount", "LowerPrice"}, {"ad_direct", "DirectPrice"},      {"story_iap", "UnlockStory"},
    {"unlock_all", "UnlockStory"}, {"allPass", "AllAccess"},          {"all_access", "AllAccess"},
    {"rewards", "FreeRewards"},    {"special_offer", "SpecialOffer"}};
constexpr SlotKind product{"", "Product"}, parcel{"", "Parcel"};  // of one currency, and of several

const SlotKind& KindOf(const std::string& id) {
  auto kind = std::ranges::find(kinds, id, &SlotKind::id);
  if (kind != std::end(kinds)) return *kind;
  const IAPItem* item = IAPItem::Find(id);
  return item && item->packType == IAPItem::PackType::SpecialOffer ? parcel : product;
}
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
    if (id == "ad" && data.ItemType != Types::Moves) id = "ad_steps";
    if (id == "ad_discount" && data.VideosLeft() == 0 && data.AdCost > 0)
      id = DynamicConstants::GetNextDiscountSlotID(true);
    if (!placed.insert(id).second) continue;
    const SlotKind& found = KindOf(id);
    PurchaseSlot* slot = Place(found.slot, id, found.wide ? column : slotContainer.Get());
    if (!slot) continue;
    if (found.wide) slot->node->SetSiblingIndex(slotContainer->SiblingIndex());
    hasCards |= !found.wide;
    slots.push_back(slot);
  }
  slotContainer->SetActive(hasCards);
}

PurchaseSlot* UnlockPopup::Place(const std::string& slot, const std::string& id, Node* parent) {
  auto* placed = Template::Find("UI/Slots/" + slot).Instantiate<PurchaseSlot>(parent);
  if (!placed || placed->SetInfo(*this, id)) return placed;
  Destroy(placed->node);
  return nullptr;
}

// The deals of a story that has some. Else the whole story or the pass, whichever has no card in the box;
// they take turns when neither has one.
std::string UnlockPopup::BadgeOffer() const {
  int topic = Place::Topic().story;
  if (DynamicConstants::EnableDeals(topic)) return "special_offer";
  bool isStorySold = UnlockOffers::IsStorySold(topic);
  auto hasCard = [this](const char* id) { return Contains(slotOrder, id); };
  bool hasStory = isStorySold && (hasCard(TraySlotRotation::UnlockAll) || hasCard("story_iap"));
  bool hasPass = hasCard(TraySlotRotation::AllAccess);
  if (hasPass) return isStorySold && !hasStory ? "unlock_all" : "";
  if (hasStory) return "all_access";
  static PerLaunch<bool> isStoryNext{true};
  bool isStorysTurn = isStorySold && isStoryNext;
  if (isStorySold) isStoryNext = !isStorysTurn;
  return isStorysTurn ? "unlock_all" : "all_access";
}

void UnlockPopup::PlaceBadge() {
  static const std::map<std::string, const char*> badges = {
      {"special_offer", "DealsBadge"}, {"unlock_all", "StoryBadge"}, {"all_access", "PassBadge"}};
  badge = BadgeOffer();
  if (badge.empty()) return;
  PurchaseSlot* placed = Place(badges.at(badge), badge, slotContainer->Parent());
  if (placed && data.IsWorn()) PutBesideFace(placed->node, node);
}

void UnlockPopup::PutBesideFace(Node* badge, Node* popup) {
  badge->SetParent(popup);
  badge->SetAnchors({1, 1}, {1, 1});
  badge->SetPivot({1, 1});
  badge->SetAnchoredPosition({-40, -146});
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
  return product == slotOrder.rend() ? badge : *product;
}

void UnlockPopup::Tell(OpenScreens& screens) const {
  screens.discount = data.ladder.discount;
  screens.iapName = PrimaryIapName();
  for (const std::string& id : slotOrder) {
    const IAPItem* product = IAPItem::Find(id);
    if (product) screens.products += (screens.products.empty() ? "" : ",") + product->storeID;
  }
  screens.comboType = data.comboType;
}

// --- What the slots say

void UnlockPopup::VideoWatched() {
  if (finished) return;
  ++videosSeen;
  bool free = data.IsFree();
  if (data.ItemType == Types::Dialougue) {
    UnlockEvents::unlockDialogueAttemptFirebaseEvents(data, false, AttemptSource());
    if (free) UnlockEvents::unlockDialogueAttemptFirebaseEvents(data, true, AttemptSource());
  } else if (data.IsWorn()) {
    OutfitEvents::TellVideo(data, AttemptSource());
  }
  if (owner) owner->PriceChanged();
  if (free) return Unlock(true);
  if (data.VideosLeft() == 0) PlaceSlots();
  Update();
}

void UnlockPopup::ShowSteps() {
  auto* steps = PopupManager::Instance().Open<RelayDiscountPopup>("RelayDiscountPopup");
  if (!steps) return;
  steps->SetInfo(data, AdPlacement(), {this, &UnlockPopup::VideoWatched}, StepsSource(), true);
  Hide();
  steps->Show();
}

void UnlockPopup::Unlock(bool byVideos) {
  if (finished || !owner) return;
  if (!owner->Pay(byVideos)) {
    // They were swapped in the store meanwhile.
    bool isMissing = !byVideos && !StoreConstants::Covers(data.CurrentPrice());
    if (isMissing) Toast::Show(TextLocalization::Get(fmt::format("not_enough_{}s", data.CurrencyName())));
    return;
  }
  LogEvent("buy");
  Close();
  GameData::Save(true);
}

void UnlockPopup::OnMoreOffers() {
  if (!CanSwap()) return OnAllOffers();
  StoreUI::Open(Reward::Type::COINS_MOVES, "insufficient_moves_tray_swap_currency");
  StoreScript::Local_Iap_Source = "insufficient_moves_tray_swap_currency";
}

void UnlockPopup::OnAllOffers() {
  bool moves = data.ItemType == Types::Moves;
  StoreUI::Open(moves ? Reward::Type::MOVE : data.currencyType, OfferSource() + "_moreoffers");
  StoreScript::Local_Iap_Source = OfferSource() + "_moreoffers";
}

// --- Its life

void UnlockPopup::Show() {
  MessagePopup::Show();
  LogEvent("shown");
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
  if (auto* steps = PopupManager::Instance().GetPopupOfType<RelayDiscountPopup>()) steps->Close();
  Popup::Close();
}

}  // namespace vym
