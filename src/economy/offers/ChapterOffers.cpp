// What a chapter's own bar offers.

#include "analytics/events/MiniStoryEvents.h"
#include "analytics/events/StoreEvents.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "minigames/ministory/MiniGameMenuCardLockedPopup.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// For stories with deals.
class DealsButtonUI : public Component {
 public:
  static void Describe(Description<DealsButtonUI, Component>& it) {
    it.Fields(FIELD(source), FIELD(isOnPage)).Operations(OPERATION(OnTap));
  }

  void OnTap() { UnlockOffers::OnDeals(source); }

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
    if (node->IsActive()) StoreEvents::TriggerStoryIapBadgeEvent(*pack, "ingame", source);
  }

 private:
  std::string source = "storyunlck_adbadge_ingame";
};
REGISTER(StoryIAPIngameButton);

// Leads to a mini story's scorecard, once the story was read to an end.
class MiniStoryCardButton : public Component {
 public:
  static void Describe(Description<MiniStoryCardButton, Component>& it) {
    it.Fields(FIELD(lock), FIELD(toast), FIELD(toastText)).Operations(OPERATION(OnTap));
  }

  void OnTap() {
    if (!IsOpen()) {
      auto* notice =
          PopupManager::Instance().Open<MiniGameMenuCardLockedPopup>("MiniGameMenuCardLockedPopup");
      return notice ? notice->Show() : void();
    }
    if (toast->IsActive()) {
      toastShown.Of(G::currentStoryNumber) = true;
      toast->SetActive(false);
      GameData::Save(true);
    }
    UnlockOffers::ShowStoryUnlcokAllPopup(
        {.storyID = G::currentStoryNumber, .source = "ministory_solution_card"});
  }

 protected:
  void Created() override {
    auto story = G::GetCurrentStoryConfig();
    node->SetActive(story && story->IsMiniStory() && story->IsMiniStoryIAPEnabled());
    if (!node->IsActive()) return;
    lock->SetActive(!IsOpen());
    toast->SetActive(MiniGameDataManager::HasAttempts(G::currentStoryNumber) &&
                     !toastShown.Of(G::currentStoryNumber));
    if (!toast->IsActive()) return;
    LocalizeConstants::SetCentredText(toastText, TextLocalization::Get("menu_card_toast"));
    MiniStoryEvents::TriggerDisplayToastEvents("scorecard_ministory", "shown");
  }

 private:
  static inline const Synced<bool> toastShown{"menucard_toast_shown_{}"};
  static bool IsOpen() {
    int story = G::currentStoryNumber;
    return toastShown.Of(story) || MiniGameDataManager::HasAttempts(story);
  }
  Ref<Node> lock, toast;
  Ref<Label> toastText;
};
REGISTER(MiniStoryCardButton);

}  // namespace vym
