#include "story/menus/PaidOption.h"

#include "analytics/EventContext.h"
#include "analytics/events/StoreEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/wallet/PriceTag.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/missions/CheckForAchievements.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "story/menus/MenuOption.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void PaidOption::Describe(Description<PaidOption, Component>& it) {
  it.Fields(FIELD(price), FIELD(allAccess)).Operations(OPERATION(OfferPass));
}
REGISTER(PaidOption);

void PaidOption::SetInfo(int id, int costIndex, Action onChosen) {
  const DressCost* cost = DynamicConstants::GetDialogueCostDataByIndex(costIndex);
  if (!cost) throw std::runtime_error(fmt::format("no price has the number {}", costIndex));
  int story = G::currentStoryNumber, chapter = G::combinedChapterNumber();
  coinsID = id;
  chosen = std::move(onChosen);
  data = {.ItemType = UnlockableItemData::UnlockableItemTypes::Dialougue,
          .ItemSubType = std::to_string(id),
          .uniqueID = fmt::format("S{}C{}unlock{}", story, chapter, id),
          .ItemCode = fmt::format("S{}_{}_{}", story, chapter, id)};
  data.SetPrice(cost->ToPrice());
  price->node->SetActive(!IsBought());
  allAccess->SetActive(false);  // of the answer before
  PriceChanged();
}

void PaidOption::Withdraw() {
  price->node->SetActive(false);
  allAccess->SetActive(false);
  elsewhere = nullptr;
}

// --- The pass

static constexpr const char* passSource = "dialogue_aap_badge";

void PaidOption::ShowPass() {
  bool isShown = !IsBought() && !StoreConstants::Covers(data.CurrentPrice());
  if (isShown && !allAccess->IsActive()) {
    UnlockEvents::MarkDialogueAapUpsellShown();
    StoreEvents::TriggerAllAccessBadgeEvent("shown", "dialogue_option", passSource, data.ItemCode);
  }
  allAccess->SetActive(isShown);
}

// Coins may come from elsewhere meanwhile.
void PaidOption::EachFrame() {
  if (IsForSale()) ShowPass();
}

void PaidOption::OfferPass() {
  StoreEvents::TriggerAllAccessBadgeEvent("tap", "dialogue_option", passSource, data.ItemCode);
  EventContext::item_code = data.ItemCode;
  UnlockEvents::LogDialogueAapOptionTap(data.ItemCode);
  UnlockOffers::OnUpsellAllAccessIAP(passSource);
}

// --- The answer

void PaidOption::ShowPriceOn(PriceTag* another) {
  elsewhere = another;
  PriceChanged();
}

bool PaidOption::IsForSale() const { return price->node->IsActive(); }
bool PaidOption::IsBought() const { return G::isDialogueUnlocked(coinsID); }

// A second tap closes what the first one opened, also on another answer that costs the same.
void PaidOption::Tap() {
  if (IsBought() || (data.IsFree() && Pay(true))) return chosen();
  if (UnlockPopup* open = UnlockPopup::FindOpen()) {
    bool costsTheSame = open->Item().FullPrice() == data.FullPrice();
    open->Close();
    if (costsTheSame) return;
  }
  Enough();
}

bool PaidOption::Pay(bool byVideos) {
  if (IsBought()) return true;
  if (!byVideos) {
    Price cost = data.CurrentPrice();
    auto share = StoreConstants::Pay(cost);
    if (!share) return false;
    UnlockEvents::UnlockResponseFirebaseEvents(data, cost, *share, data.VideosWatched());
  }
  G::UnlockDialogue(coinsID);
  CheckForAchievements::DialogUnlockAchievement();
  return true;
}

void PaidOption::Enough() {
  if (auto* option = node->Get<MenuOption>()) data.answer = option->optionText->Text();
  UnlockPopup::Open(data, this);
}
void PaidOption::PriceChanged() {
  for (const Ref<PriceTag>& tag : {price, elsewhere}) {
    if (tag) tag->Show(data.CurrentPrice());
  }
  ShowPass();
}

void PaidOption::Closed() {
  if (IsBought()) chosen();
}

void PaidOption::Disabled() {
  UnlockPopup* open = UnlockPopup::FindOpen();
  if (open && open->Owner() == this) open->Close();
}

}  // namespace vym
