/*
 * Chooses which popup offers to unlock a story or all of them, and opens it. The automatic offers
 * count a moment for the current story and compare the count with remote lists; the other ways in
 * skip the counting. Either way the offer travels as an UnlockOffer to Show, which gives it to the
 * popup before showing it. A story may bring a popup of its own in a bundle, and UnlockStoryPopup
 * is the fallback when that cannot be loaded.
 */
#include "economy/offers/UnlockOffers.h"

#include "economy/offers/IAPItem.h"
#include "economy/offers/PopupUpsellData.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "economy/store/StoreScript.h"
#include "engine/app/Contains.h"
#include "engine/web/BundleRequest.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/gifts/SurpriseGiftPopup.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

static constexpr const char* allAccess = "UpsellAllAccessPassPopup";

static bool IsAllAccessOffered() {
  // Popups are told apart by the name of their node, and an entry of the list may be empty.
  return std::ranges::any_of(PopupManager::Instance().Popups,
                             [](const Ref<Popup>& popup) { return popup && popup->node->name == allAccess; });
}

static void Show(Popup* popup, const UnlockOffer& offer) {
  // The cast gives null both for a missing popup and for one that takes no UnlockOffer, so neither
  // is shown.
  auto* shown = dynamic_cast<UnlockOfferPopup*>(popup);
  if (!shown) return;
  shown->SetInfo(offer);
  shown->Show();
}

void UnlockOffers::ShowOffer(const std::string& popupName, const UnlockOffer& offer) {
  Show(PopupManager::Instance().GetPopup(popupName), offer);
}

// How often the current story could have been offered in this run.
static int CountMoment() {
  // Asking already adds one, so it must be called once per moment; a second call would skip a
  // number in the lists.
  return GameConstants::IncreaseUnlockPopupCount(GameConstants::currentStoryNumber, 1);
}

void UnlockOffers::UpdateCountShowStoryIAP(const std::string& source) {
  int count = CountMoment();
  // The count goes in front of the source, so the third moment from "menu" is reported as
  // "3_menu".
  std::string counted = fmt::format("{}_{}", count, source);
  // A count that is in both lists brings only the offer for all stories.
  if (Contains(DynamicConstants::IngameAutoUpsellAllAccessShowCount(), count)) {
    OnUpsellAllAccessIAP(counted);
  } else if (Contains(DynamicConstants::IngameAutoUnlockIAPShowCount(), count)) {
    OnStoryIAP(counted);
  }
}

void UnlockOffers::DelayedUpdateCountShowStoryIAP(const std::string& source) {
  // The moment is counted when the delay is over, not when this is called.
  GameManager::Instance()->After(0.1f, Action::Free(&UnlockOffers::UpdateCountShowStoryIAP, source));
}

void UnlockOffers::UpdateCountShowUpsellAllAccessIAP(const std::string& source) {
  int count = CountMoment();
  if (Contains(DynamicConstants::IngameAutoUpsellAllAccessShowCount(), count)) {
    OnUpsellAllAccessIAP(fmt::format("{}_{}", count, source));
  }
}

bool UnlockOffers::IsStorySold(int story) {
  auto config = GameConstants::GetStoryConfig(story);
  return config && config->IsStoryIAPEnabled();
}

const IAPItem* UnlockOffers::StoryOnBadge(int story) {
  // Null means no product for the badge: the story is not sold by itself, or deals are enabled for
  // it.
  return IsStorySold(story) && !DynamicConstants::EnableDeals(story) ? IAPItem::OfStory(story) : nullptr;
}

void UnlockOffers::OnUpsellAllAccessIAP(const std::string& source) {
  StoreScript::Local_Iap_Source = source;
  ShowUpsellAllAccessPopup({.storyID = Place::Topic().story, .source = source});
}

void UnlockOffers::OnStoryIAP(const std::string& source) {
  int story = Place::Topic().story;
  if (!IsStorySold(story)) return;
  StoreScript::Local_Iap_Source = source;
  ShowStoryUnlcokAllPopup({.storyID = story, .source = source});
}

void UnlockOffers::OnDeals(const std::string& source) {
  auto next = GameManager::popupUpsellData().GetNextIngameIAPUpsell(true);
  if (next) PopupUpsellData::KeepSingleOffer(*next);
  SpecialOfferUIHandler::SelfInstantiate({}, source);
  GameData::Save(false);
}

void UnlockOffers::ShowUpsellAllAccessPopup(const UnlockOffer& offer) {
  // One such popup at a time; a second request while it is open is dropped.
  if (!IsAllAccessOffered()) ShowOffer(allAccess, offer);
}

void UnlockOffers::ShowStoryUnlcokAllPopup(const UnlockOffer& offer) {
  auto story = GameConstants::GetStoryConfig(offer.storyID);
  auto own = GameConstants::GetDynamicUnlockAllStoryData(offer.storyID);
  bool isDownloadable = story && story->IsDownloadable();
  // A story's own popup comes from a local bundle, or for a downloadable story from its download
  // once that is there. While it is not, the last branch shows the common popup, because the mini
  // story's card is only for stories without data of their own.
  if (own && !isDownloadable) {
    std::string path = fmt::format("assetbundles/unlockall/unlockallstorydata_{}", offer.storyID);
    GameManager::Instance()->Start(ShowOwnPopup(offer, BundleRequest::Load(path)));
  } else if (own && own->IsDownloaded()) {
    BundleRequest kept = BundleRequest::Download(own->GetDownloadURL(), own->version);
    GameManager::Instance()->Start(ShowOwnPopup(offer, kept));
  } else if (!own && story && story->IsMiniStory() && story->IsMiniStoryIAPEnabled()) {
    // A copy, since the offer is const and the card reports a source of its own.
    UnlockOffer card = offer;
    card.source = "ministory_solution_card";
    ShowOffer("MiniGameMenuCardPopup", card);
  } else {
    ShowOffer("UnlockStoryPopup", offer);
  }
}

void UnlockOffers::ShowUnlockAllPopup(const UnlockOffer& offer, const Template& popup) {
  PopupManager& popups = PopupManager::Instance();
  Show(popup ? popups.GetPopup(popup) : popups.GetPopup("UnlockStoryPopup"), offer);
}

// Both parameters are taken by value because the task goes on after its caller has returned; a
// reference to the offer could be gone by then.
Task UnlockOffers::ShowOwnPopup(UnlockOffer offer, BundleRequest request) {
  co_await request;
  auto bundle = request.Get();
  // A bundle that did not load must not cost the offer, so an empty template leads to the common
  // popup.
  if (!bundle) co_return ShowUnlockAllPopup(offer, {});
  // The bundle's texts go in before its popup is made, and Unload comes last because both are read
  // from the bundle.
  TextLocalization::Load(bundle->Read("Texts.csv"),
                         GameConstants::GetLocalizationLanguageCode(GameConstants::currentLanguage), true);
  ShowUnlockAllPopup(offer, bundle->Load<Template>(fmt::format("DynamicUnlockStoryPopup_{}", offer.storyID)));
  bundle->Unload();
}

void UnlockOffers::ShowSurpriseGiftPopup(const std::string& source) {
  int chapter = GameConstants::combinedChapterNumber();
  int paidMenus = int(GameConstants::GetPurchaseOptionScreenCount().size());
  bool isDue = DynamicConstants::CanShowSurprisePopup(GameConstants::currentStoryNumber, chapter, paidMenus);
  // The gift also gives way to an open offer for all stories, so that the two do not compete.
  if (!isDue || IsAllAccessOffered()) return;
  if (auto* popup = PopupManager::Instance().Open<SurpriseGiftPopup>("SurpriseGiftPopup")) {
    popup->SetInfo(*DynamicConstants::GetSurpriseData(chapter), source);
    popup->Show();
  }
}

}  // namespace vym
