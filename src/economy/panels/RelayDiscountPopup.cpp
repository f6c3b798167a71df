#include "economy/panels/RelayDiscountPopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/StoreEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/UnlockPopup.h"
#include "economy/wallet/PriceTag.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "state/GameConstants.h"
#include "ui/MathUtil.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using STATE = RelayDiscountSlot::STATE;

static constexpr int seenAtOnce = 3;

// --- A step

void RelayDiscountSlot::Describe(Description<RelayDiscountSlot, Component>& it) {
  it.Fields(FIELD(priceText), FIELD(number), FIELD(discountedPrice), FIELD(locked), FIELD(unlocked),
            FIELD(claimed), FIELD(marks))
      .Operations(OPERATION(OnTap));
}
REGISTER(RelayDiscountSlot);

void RelayDiscountSlot::SetInfo(const UnlockableItemData& item, int step, Action tapped) {
  onTap = std::move(tapped);
  number->SetText(std::to_string(step + 1));
  priceText->SetText(MathUtil::FormatNumber(item.PriceAfter(step).amount));
  discountedPrice->Show(item.PriceAfter(step + 1));
}

void RelayDiscountSlot::SetState(STATE state) {
  locked->SetActive(state == STATE::LOCKED);
  unlocked->SetActive(state == STATE::UNLOCKED);
  claimed->SetActive(state == STATE::CLAIMED);
  for (size_t i = 0; i < marks.size(); ++i) marks[i]->SetActive(i == size_t(state));
  number->node->SetActive(state != STATE::CLAIMED);
}

// --- The ladder

void RelayDiscountPopup::Describe(Description<RelayDiscountPopup, Popup>& it) {
  it.Fields(FIELD(slotHolder), FIELD(ScrollRect), FIELD(infoText), FIELD(badge))
      .Operations(OPERATION(CloseTap), OPERATION(OnStoryIAPBadge));
}
REGISTER(RelayDiscountPopup);

void RelayDiscountPopup::SetInfo(const UnlockableItemData& item, const std::string& _placementID,
                                 Action _progressCallback, const std::string& _source, bool _scrollLeft) {
  unlockableItemData = item;
  placementID = _placementID;
  progressCallback = std::move(_progressCallback);
  source = _source;
  scrollLeft = _scrollLeft;
  if (item.IsWorn()) {
    node->Need<Image>()->SetAlpha(0.12f);
    UnlockPopup::PutBesideFace(badge, node);
  }
  for (int step = 0; step < Steps(); ++step) {
    auto* slot = Template::Find("UI/DiscountStep").Instantiate<RelayDiscountSlot>(slotHolder);
    slot->SetInfo(item, step, {this, &RelayDiscountPopup::OnTap});
    slots.push_back(slot);
  }
  LocalizeConstants::SetCentredText(
      infoText,
      LocalizeConstants::Filled("relay_discount_info", MathUtil::FormatPercent(item.ladder.discount)));
  ShowBadge();
  UpdateUI();
}

void RelayDiscountPopup::ShowBadge() const {
  const IAPItem* pack = UnlockOffers::StoryOnBadge(Place::Topic().story);
  badge->SetActive(pack);
  if (pack) StoreEvents::TriggerStoryIapBadgeEvent(*pack, "rvd_" + source, "", unlockableItemData.ItemCode);
}

void RelayDiscountPopup::OnStoryIAPBadge() {
  UnlockOffers::OnStoryIAP(fmt::format("rvd_{}_{}", source, unlockableItemData.TypeName()));
}

void RelayDiscountPopup::UpdateUI() {
  int progress = unlockableItemData.VideosWatched();
  for (int step = 0; step < int(slots.size()); ++step) {
    slots[size_t(step)]->SetState(step < progress    ? STATE::CLAIMED
                                  : step == progress ? STATE::UNLOCKED
                                                     : STATE::LOCKED);
  }
}

float RelayDiscountPopup::GetHorizontalNormalizedPos(int activeIndex, int totalItems, int visibleItems) {
  if (activeIndex <= 0 || visibleItems >= totalItems) return 0;
  if (activeIndex >= totalItems - 1) return 1;
  int hidden = totalItems - visibleItems;
  return float(std::clamp(activeIndex - (visibleItems - 1) / 2, 0, hidden)) / float(hidden);
}

// In Arabic the first step stands on the right.
Vec2 RelayDiscountPopup::PositionOf(float place) const {
  return {slotHolder->Pivot().x > 0.5f ? 1 - place : place, 0};
}

void RelayDiscountPopup::GlideToNext() const {
  if (Steps() <= seenAtOnce) return;
  float next = GetHorizontalNormalizedPos(unlockableItemData.VideosWatched(), Steps(), seenAtOnce);
  Tween::Scroll(ScrollRect, PositionOf(next), 0.8f).Delayed(0.3f);
}

void RelayDiscountPopup::Show() {
  Popup::Show();
  UnlockEvents::RelayDiscountEvent("shown", "", source, unlockableItemData);
  ScrollRect->horizontal = Steps() > seenAtOnce;
  if (Steps() <= seenAtOnce) return;
  ScrollRect->SetPosition(PositionOf(scrollLeft ? 1 : 0));
  if (scrollLeft) GlideToNext();
}

void RelayDiscountPopup::OnTap() {
  std::string button = fmt::format("rvd_{}", unlockableItemData.VideosWatched() + 1);
  UnlockEvents::RelayDiscountEvent("tap", button, source, unlockableItemData);
  VymAdHelper::ShowRewardedVideo(placementID, "Story", {this, &RelayDiscountPopup::AdVideoWatched});
}

void RelayDiscountPopup::AdVideoWatched(AdResult result) {
  if (result != AdResult::Rewarded) return;
  GameConstants::IncrementDiscountItemProgress(unlockableItemData.uniqueID);
  UpdateUI();
  GlideToNext();
  progressCallback();
  if (IsComplete()) Close();
}

void RelayDiscountPopup::CloseThis(const std::string& closeSource) {
  if (node->IsDying()) return;
  UnlockEvents::RelayDiscountEvent("tap", closeSource, source, unlockableItemData);
  Popup::Close();
}

}  // namespace vym
