// What a chapter's own bar offers.

#include "analytics/VymFirebaseConstants.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/PopupUpsellData.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// For stories with deals: opens the special offers, each time at the next one.
class DealsButtonUI : public Component {
 public:
  static void Describe(Description<DealsButtonUI, Component>& it) {
    it.Fields(FIELD(source), FIELD(isOnPage)).Operations(OPERATION(OnTap));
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
    if (!isOnPage) node->SetActive(DynamicConstants::EnableDeals(G::currentStoryNumber));
  }

 private:
  std::string source = "deals_adbadge_ingame";
  bool isOnPage = false;  // of a story that may be another one: the page shows and hides it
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
    bool isSold =
        story && story->IsStoryIAPEnabled() && !DynamicConstants::EnableDeals(G::currentStoryNumber);
    const IAPItem* pack = IAPItem::Find(fmt::format("story_pack_{}", G::currentStoryNumber));
    node->SetActive(isSold && pack);
    if (node->IsActive()) VymFirebaseConstants::TriggerStoryIapBadgeEvent(*pack, "ingame", source);
  }

 private:
  std::string source = "storyunlck_adbadge_ingame";
};
REGISTER(StoryIAPIngameButton);

}  // namespace vym
