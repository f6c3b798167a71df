#pragma once

#include <vector>

#include "analytics/events/ToldInEvents.h"
#include "economy/offers/UnlockableItemData.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
class ScrollView;
}  // namespace engine

namespace vym {

enum class AdResult;
class PriceTag;

// A step of the ladder by which videos lower a price: what it was, and what it is afterwards.
class RelayDiscountSlot : public engine::Component {
 public:
  enum class STATE { LOCKED, UNLOCKED, CLAIMED };
  static void Describe(engine::Description<RelayDiscountSlot, engine::Component>& it);
  void SetInfo(const UnlockableItemData& item, int step, engine::Action onTap);
  void SetState(STATE state);
  void OnTap() { onTap(); }

 private:
  engine::Action onTap;
  engine::Ref<engine::Label> priceText, number;
  engine::Ref<PriceTag> discountedPrice;
  engine::Ref<engine::Node> locked, unlocked, claimed;  // what it looks like
  std::vector<engine::Ref<engine::Node>> marks;         // above it: the step's number, or its tick
};

// All steps of the ladder, of which the next one can be taken. The opener is told after each video.
class RelayDiscountPopup : public Popup, public ToldInEvents {
 public:
  static void Describe(engine::Description<RelayDiscountPopup, Popup>& it);

  // scrollLeft: the list comes from its end to the next step.
  void SetInfo(const UnlockableItemData& item, const std::string& _placementID,
               engine::Action _progressCallback, const std::string& _source, bool _scrollLeft);
  void Show() override;
  void Close() override { CloseThis(IsComplete() ? "close_complete" : "back"); }
  void CloseTap() { CloseThis("close"); }
  void OnStoryIAPBadge();
  void Tell(OpenScreens& screens) const override {
    screens.discount = unlockableItemData.ladder.discount;
    screens.discountStep = unlockableItemData.VideosWatched();
  }

  // Where a list has to stand for a step to be seen, from 0 to 1.
  static float GetHorizontalNormalizedPos(int activeIndex, int totalItems, int visibleItems);

 private:
  void OnTap();
  void AdVideoWatched(AdResult result);
  void UpdateUI();
  void ShowBadge() const;
  engine::Vec2 PositionOf(float place) const;
  void GlideToNext() const;
  void CloseThis(const std::string& closeSource);
  int Steps() const { return unlockableItemData.ladder.GetTotalPrgress(); }
  bool IsComplete() const { return unlockableItemData.VideosWatched() >= Steps(); }

  UnlockableItemData unlockableItemData;
  std::string placementID, source;
  bool scrollLeft = false;
  engine::Action progressCallback;
  std::vector<engine::Ref<RelayDiscountSlot>> slots;
  engine::Ref<engine::Node> slotHolder, badge;  // the badge leads to the whole story
  engine::Ref<engine::ScrollView> ScrollRect;
  engine::Ref<engine::Label> infoText;
};

}  // namespace vym
