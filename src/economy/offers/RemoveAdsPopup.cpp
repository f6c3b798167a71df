/*
 * Decides whether the popup that sells no_ads_pack may come up, shows it and reports what the
 * player does with it. NeedToShow only answers; Open does not ask it, so a caller that wants the
 * limits kept has to ask first. Show then records the showing in the two values that NeedToShow
 * reads. Both ways of leaving end in ClosePopup, which runs the caller's onClose.
 */
#include "economy/offers/RemoveAdsPopup.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "economy/offers/IAPItem.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void RemoveAdsPopup::Describe(Description<RemoveAdsPopup, MessagePopup>& it) {
  it.Fields(FIELD(Price)).Operations(OPERATION(ILOVEADS), OPERATION(OnTap));
}
REGISTER(RemoveAdsPopup);

static const Synced<int> RemoveAdsShown{"RemoveAdsShown"};
static PerLaunch<bool> ShownForSession{false};

namespace {
struct RemoveAdsParameters {
  int AdsCount = 0;           // that the player has seen in this run
  int ShowCountLifetime = 0;  // most showings ever
  RECORD(AdsCount, ShowCountLifetime)
};
}  // namespace

// When the remote value cannot be read as a record, {1, 2} takes its place: at least one closed ad
// in this run, and at most two showings ever. With those, a RemoveAdsShown of 1 still lets the
// popup come, and 2 keeps it away.
bool RemoveAdsPopup::NeedToShow() {
  auto parameters =
      ParseRecord<RemoveAdsParameters>(VymRemoteConfigHelper::FetchString("RemoveAdsParamaters"))
          .value_or(RemoveAdsParameters{1, 2});
  return !PopupManager::Instance().GetPopupOfType<ChapterCompletePopup>() && !ShownForSession &&
         RemoveAdsShown < parameters.ShowCountLifetime && IntersitialCount >= parameters.AdsCount;
}

void RemoveAdsPopup::Open(const std::string& source, Action onClose) {
  auto* popup = PopupManager::Instance().Open<RemoveAdsPopup>("RemoveAdsPopup");
  // Without a popup there will be no closing, so the caller goes on at once.
  if (!popup) return onClose();
  popup->PopupSource = source;
  popup->onClose = std::move(onClose);
  if (const IAPItem* pack = IAPItem::Find("no_ads_pack")) popup->Price->SetText(pack->localizedPriceString());
  popup->Show();
}

void RemoveAdsPopup::Show() {
  ShownForSession = true;
  // Raised before the event goes out, so that session_count includes this showing: 0 before is
  // sent as 1.
  RemoveAdsShown += 1;
  secondsToAutoPlay = 1;
  Events("shown");
  MessagePopup::Show();
}

void RemoveAdsPopup::OnTap() {
  Events("tap", "iap");
  if (const IAPItem* pack = IAPItem::Find("no_ads_pack")) pack->Tap(PopupSource, "noad");
}

void RemoveAdsPopup::ClosePopup(const std::string& button_name) {
  Events("tap", button_name);
  // The base is named because Close() is overridden here to call ClosePopup, which would then call
  // itself without end.
  Popup::Close();
  onClose();
}

void RemoveAdsPopup::Events(const std::string& action, const std::string& button_name) const {
  VymFireBaseHelper::LogFireBaseEvent("display_no_ads_popup",
                                      {{"content_name", EventContext::StoryPartName()},
                                       {"level", GameConstants::LastActiveCombinedChapter},
                                       {"action", action},
                                       {"button_name", button_name, Optional},
                                       {"source", PopupSource},
                                       {"story_type", EventContext::GetCurrentStoryType()},
                                       {"session_count", RemoveAdsShown}});
}

}  // namespace vym
