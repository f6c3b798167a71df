// What a chapter's own bar offers. Each is hidden until the popup that it opens exists.

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/PopupUpsellData.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// For stories with deals: opens the special offers, each time at the next one.
class DealsButtonUI : public Component {
 public:
  static void Describe(Description<DealsButtonUI, Component>& it) {
    it.Fields(FIELD(source)).Operations(OPERATION(OnTap));
  }

  void OnTap() {
    auto next = GameManager::popupUpsellData().GetNextIngameIAPUpsell(true);
    if (next && PopupUpsellData::SingleOfferOf(*next) >= 0) {
      G::SingleSpecialOfferID = PopupUpsellData::SingleOfferOf(*next);
    }
    SpecialOfferUIHandler::SelfInstantiate({}, source);
    GameManager::Save(false);
  }

 protected:
  void Created() override {
    node->SetActive(DynamicConstants::EnableDeals(G::currentStoryNumber) &&
                    Popup::Exists("SpecialOfferPopup"));
  }

 private:
  std::string source = "deals_adbadge_ingame";
};
REGISTER(DealsButtonUI);

// Sells the whole story that is being read.
class StoryIAPIngameButton : public Component {
 public:
  static void Describe(Description<StoryIAPIngameButton, Component>& it) {
    it.Fields(FIELD(source)).Operations(OPERATION(OnTap));
  }

  void OnTap() { UnlockOffers::OnStoryIAP(source); }

 protected:
  void Created() override {
    auto story = G::GetCurrentStoryConfig();
    bool isSold = story && story->IsStoryIAPEnabled() &&
                  !DynamicConstants::EnableDeals(G::currentStoryNumber) && Popup::Exists("UnlockStoryPopup");
    node->SetActive(isSold);
    if (isSold) Tell();
  }

 private:
  void Tell() const {
    const IAPItem* pack = IAPItem::Find(fmt::format("story_pack_{}", G::currentStoryNumber));
    if (!pack) return;
    VymFireBaseHelper::LogFireBaseEvent("display_unlock_story_by_iap_adbadge",
                                        {{"content_name", EventContext::StoryPartName()},
                                         {"level", G::LastActiveCombinedChapter},
                                         {"action", "shown"},
                                         {"iap_price", pack->localizedPriceString()},
                                         {"source", source},
                                         {"position", "ingame"},
                                         {"product_id", pack->storeID}});
  }
  std::string source = "storyunlck_adbadge_ingame";
};
REGISTER(StoryIAPIngameButton);

}  // namespace vym
