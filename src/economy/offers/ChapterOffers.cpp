// What a chapter's own bar offers.

#include "analytics/events/MiniStoryEvents.h"
#include "analytics/events/StoreEvents.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/picture/Image.h"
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
#include "ui/texts/TextLocalize.h"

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

// Sells the whole story that is being read. Every second chapter the pass has its place.
class StoryIAPIngameButton : public Component {
 public:
  static void Describe(Description<StoryIAPIngameButton, Component>& it) {
    it.Fields(FIELD(source)).Operations(OPERATION(OnTap));
  }

  void OnTap() { isPass ? UnlockOffers::OnUpsellAllAccessIAP("ingame") : UnlockOffers::OnStoryIAP(source); }

 protected:
  void Created() override {
    pack = UnlockOffers::StoryOnBadge(G::currentStoryNumber);
    node->SetActive(pack);
    isPass = isPassNext;
    if (!isPass) return;
    node->Find("sign")->Need<Image>()->SetSprite(Sprite::FromPath("UI/Icons/Ticket"));
    node->Find("caption")->Need<TextLocalize>()->SetKey("all_access_pass");
  }

  // Once the chapter's card is gone. One that is taken up again has built its bar anew behind that.
  void Started() override { After(0.1, {this, &StoryIAPIngameButton::Shown}); }

 private:
  void Shown() {
    isPassNext = !isPass;
    if (isPass) {
      StoreEvents::TriggerAllAccessBadgeEvent("shown", "ingame", "ingame");
    } else {
      StoreEvents::TriggerStoryIapBadgeEvent(*pack, "ingame", source);
    }
  }

  static inline PerLaunch<bool> isPassNext{false};
  const IAPItem* pack = nullptr;
  std::string source = "storyunlck_adbadge_ingame";
  bool isPass = false;
};
REGISTER(StoryIAPIngameButton);

// Two lines on a story's page: to all of it, if it is sold, and to the pass.
class StoryPageOffers : public Component {
 public:
  static void Describe(Description<StoryPageOffers, Component>& it) {
    it.Fields(FIELD(wholeStory)).Operations(OPERATION(OnStory), OPERATION(OnPass));
  }

  void OnStory() {
    UnlockOffers::ShowOffer("UnlockStoryPopup",
                            {.storyID = Place::Topic().story, .source = "chapter_landing_screen"});
  }
  void OnPass() {
    UnlockOffers::ShowUpsellAllAccessPopup({.storyID = Place::Topic().story, .source = "story_landing_page"});
  }

 protected:
  void Enabled() override { wholeStory->SetActive(UnlockOffers::IsStorySold(Place::Topic().story)); }

 private:
  Ref<Node> wholeStory;
};
REGISTER(StoryPageOffers);

// Leads to a mini story's scorecard, once the story was read to an end.
class MiniStoryCardButton : public Component {
 public:
  static void Describe(Description<MiniStoryCardButton, Component>& it) {
    it.Fields(FIELD(lock), FIELD(toast), FIELD(glow), FIELD(toastText))
        .Operations(OPERATION(OnTap), OPERATION(HandleLockedToast), OPERATION(EnableMiniGameToast));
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

  // Says for a moment why it is locked, or no longer.
  void HandleLockedToast() {
    StopTasks();
    bool isShown = !toast->IsActive();
    toast->SetActive(isShown);
    LocalizeConstants::SetCentredText(toastText, TextLocalization::Get("menu_card_locked_toast"));
    if (isShown) After(3, {this, [this] { toast->SetActive(false); }});
  }

  // Again when the story shows a label: by then it may have come to an end.
  void EnableMiniGameToast() {
    lock->SetActive(!IsOpen());
    glow->SetActive(IsOpen());
    toast->SetActive(MiniGameDataManager::HasAttempts(G::currentStoryNumber) &&
                     !toastShown.Of(G::currentStoryNumber));
    if (!toast->IsActive()) return;
    LocalizeConstants::SetCentredText(toastText, TextLocalization::Get("menu_card_toast"));
    MiniStoryEvents::TriggerDisplayToastEvents("scorecard_ministory", "shown");
  }

 protected:
  void Created() override {
    auto story = G::GetCurrentStoryConfig();
    node->SetActive(story && story->IsMiniStory() && story->IsMiniStoryIAPEnabled());
    if (node->IsActive()) EnableMiniGameToast();
  }

 private:
  static inline const Synced<bool> toastShown{"menucard_toast_shown_{}"};
  static bool IsOpen() {
    int story = G::currentStoryNumber;
    return toastShown.Of(story) || MiniGameDataManager::HasAttempts(story);
  }
  Ref<Node> lock, toast, glow;
  Ref<Label> toastText;
};
REGISTER(MiniStoryCardButton);

}  // namespace vym
