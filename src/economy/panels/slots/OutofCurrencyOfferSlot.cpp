#include "analytics/events/StoreEvents.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/offers/UnlockOffers.h"
#include "economy/panels/slots/PurchaseSlot.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "remote/values/OfferOrder.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

// Leads to an offer with a popup of its own: a card of the popup, or the badge above it.
class OutofCurrencyOfferSlot : public PurchaseSlot {
 public:
  static void Describe(Description<OutofCurrencyOfferSlot, PurchaseSlot>& it) {
    it.Fields(FIELD(product), FIELD(isBadge), FIELD(priceText))
        .Operations(OPERATION(OnSpecialOffer), OPERATION(OnDeals), OPERATION(OnAllAccess),
                    OPERATION(OnStory));
  }

  bool SetInfo(UnlockPopup& sells, const std::string& slot) override {
    PurchaseSlot::SetInfo(sells, slot);
    int story = Place::Topic().story;
    const IAPItem* item = IAPItem::Find(FormatText(product, story));
    bool ofStory = slot == "story_iap" || TraySlotRotation::IsUnlockAll(slot);
    if (!item || (ofStory && !UnlockOffers::IsStorySold(story))) return false;
    if (priceText) priceText->SetText(item->PriceWithPeriod());
    storyPack = ofStory ? item : nullptr;
    return true;
  }
  void OnSpecialOffer() { SpecialOfferUIHandler::SelfInstantiate({}, popup->Source() + "_upsell"); }
  void OnDeals() { UnlockOffers::OnDeals("deals_adbadge_" + popup->BadgeSource()); }
  void OnAllAccess() {
    UnlockOffers::OnUpsellAllAccessIAP(isBadge ? popup->OfferSource() + "_allaccesspass"
                                               : popup->AllAccessSource());
  }
  void OnStory() {
    UnlockOffers::OnStoryIAP(isBadge ? "storyunlck_adbadge_" + popup->BadgeSource() : popup->Source());
  }

 protected:
  void Started() override {
    std::string source = popup->OfferSource();
    if (!popup->Item().comboType.empty()) source += "_" + popup->Item().comboType;
    if (storyPack) {
      StoreEvents::TriggerStoryIapBadgeEvent(*storyPack, isBadge ? "tray_badge" : popup->CardPlace(),
                                             source + "_unlockall", popup->Item().ItemCode);
    } else if (TraySlotRotation::IsAllAccess(id)) {
      StoreEvents::TriggerAllAccessBadgeEvent("shown", isBadge ? "tray_badge" : "tray_slot",
                                              source + "_allaccesspass", popup->Item().ItemCode);
    }
  }

 private:
  const IAPItem* storyPack = nullptr;  // it sells the story
  std::string product;                 // whose price stands on it; {0} is the story
  bool isBadge = false;
  Ref<Label> priceText;
};
REGISTER(OutofCurrencyOfferSlot);

}  // namespace vym
