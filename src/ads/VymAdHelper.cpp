#include "ads/VymAdHelper.h"

#include "ads/AdRevenue.h"
#include "ads/AdRewards.h"
#include "ads/HouseAds.h"
#include "ads/LookForAdScript.h"
#include "ads/VymIronSourceSegment.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/AdEvents.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/sound/Listener.h"
#include "engine/template/Template.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Survivors.h"
#include "engine/widgets/Toast.h"
#include "flow/Hold.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "services/CrashReports.h"
#include "state/GameConstants.h"
#include "ui/popups/CurrencyRewardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using services::AdNetwork;

namespace vym {

using G = GameConstants;

static PerLaunch<double> lastAdAt{0.};

VymAdHelper& VymAdHelper::Instance() { return Survivors::Shared<VymAdHelper>("VymAdHelper"); }

void VymAdHelper::Created() {
  supply = node->Add<AdSupply>();
  AdNetwork::OnNews->Add({this, &VymAdHelper::OnNews});
}

void VymAdHelper::Disabled() { LetGameGo(); }

// --- Start

void VymAdHelper::InitSDK(bool consent) {
  if (!std::exchange(started, true)) Start(StartNetwork(consent));
}

Task VymAdHelper::StartNetwork(bool consent) {
  while (!G::NetAvailable()) co_await Seconds(1);
  services::AdProfile player{.key = G::IRONSOURCE_APPLICATION_KEY(),
                             .userId = Settings::Text("advertisingID"),
                             .consent = consent,
                             .segment = VymIronSourceSegment::InitSegment()};
  AdRevenue::Listen();
  AdNetwork::Start(player, {this, &VymAdHelper::OnStarted});
}

void VymAdHelper::OnStarted() { supply->LoadAll(); }

// --- What can be asked for

bool VymAdHelper::IsInterstitialAvailable() { return AdNetwork::IsReady(Kind::Interstitial); }
bool VymAdHelper::IntersitialEnabled() { return Ads().AdsEnabledForScene(G::ActiveSceneName()); }
bool VymAdHelper::IsShowing() { return Instance().step == Step::OnShow; }

void VymAdHelper::ShowRewardedVideo(const std::string& sPlacement, const std::string& location,
                                    AdAction action, const std::string& button, First first) {
  if (first == First::Video) AdEvents::TriggerVideoTapEvents(sPlacement);
  std::vector<Kind> kinds{Kind::Rewarded, Kind::Interstitial};
  if (first != First::Video) std::ranges::reverse(kinds);
  if (first == First::OnlyInterstitial) kinds.pop_back();
  Instance().Ask({sPlacement, location, button, std::move(action), kinds});
}

void VymAdHelper::ShowDialogueFreeOptionAd(const std::string& button, AdAction action) {
  if (!G::NetAvailable() || !IntersitialEnabled()) return action(AdResult::Refused);
  Instance().Ask({.placement = G::INT_PLACEMENT_DIALOGUE_FREE_OPTION,
                  .location = "ingame",
                  .button = button,
                  .action = std::move(action),
                  .kinds = {Kind::Interstitial, Kind::Rewarded},
                  .pays = false});
}

void VymAdHelper::CheckForInterstitial(const std::string& SwitchingScene, const std::string& INT_placement,
                                       const std::string& button, AdAction action) {
  bool mayCome = IntersitialEnabled() && G::ActiveSceneName() != "ChapterStartScreen" &&
                 AdTimerCompleted(SwitchingScene);
  Instance().Ask({.placement = INT_placement,
                  .button = button,
                  .action = std::move(action),
                  .kinds = mayCome ? std::vector{Kind::Interstitial} : std::vector<Kind>(),
                  .pays = false,
                  .waits = false});
}

// --- From the request to its end

void VymAdHelper::Ask(Request asked) {
  if (step == Step::RewardDue) End(AdResult::Closed);
  if (step != Step::None) return asked.action(AdResult::Refused);
  EventContext::INT_PlacementID = asked.placement;
  EventContext::INT_ButtonName = asked.button;
  request = std::move(asked);
  TryCount = 0;
  Serve();
}

// The kinds that could serve the request now.
std::vector<VymAdHelper::Kind> VymAdHelper::Ready() const {
  std::vector<Kind> ready = request.kinds;
  if (request.pays && VymRemoteConfigHelper::FetchInt("rewarded_interstitials", 1) != 1)
    ready = {Kind::Rewarded};
  std::erase_if(ready, [](Kind one) { return !AdNetwork::IsReady(one); });
  return ready;
}

// Tells the player when there is no network, and events where that was.
static bool IsOnline(const std::string& location) {
  bool isScene =
      location == "Story" || location == "StorySelection" || location.find("missions") != location.npos;
  return G::isNetConnected(isScene ? G::ActiveSceneName() : location, "video");
}

void VymAdHelper::Serve() {
  if (request.pays && !IsOnline(request.location)) return End(AdResult::Refused);
  if (auto ready = Ready(); !ready.empty()) return Show(ready.front());
  supply->Load(Kind::Interstitial);
  if (!request.waits) return End(AdResult::Refused);
  if (request.pays) AdEvents::NoAdsAvailable(request.placement);
  Start(LookForAd());
}

// However the popup ends, also with its screen: the request goes on, or ends.
Task VymAdHelper::LookForAd() {
  step = Step::Looking;
  Ref<LookForAdScript> popup = PopupManager::Instance().Open<LookForAdScript>("LookingForAdPopup");
  if (popup) {
    popup->SetInfo(request.placement, request.location, {this, [this] { supply->LoadAll(); }});
    popup->Show();
  }
  bool found = false;
  while (popup && !popup->IsOver() && !found) {
    co_await NextFrame();
    if (!popup || !popup->IsLooking()) continue;
    bool online = G::NetAvailable();
    if (!online && !request.pays) popup->OnTimeUp();
    found = !Ready().empty() || (!online && request.pays);  // Serve tells that there is no network
  }
  if (popup) popup->Close();
  step = Step::None;
  found ? Serve() : End(AdResult::Refused);
}

void VymAdHelper::Show(Kind next) {
  step = Step::OnShow;
  kind = next;
  rewarded = false;
  bool isFreeAnswer = request.placement == G::INT_PLACEMENT_DIALOGUE_FREE_OPTION;
  std::string placement =
      isFreeAnswer && kind == Kind::Rewarded ? G::RV_PLACEMENT_DIALOGUE_FREE_OPTION : request.placement;
  if (kind == Kind::Rewarded || request.pays) {
    lastVideoType = kind == Kind::Rewarded ? "video" : "rv_to_Interstitial_video";
    lastVideoPlaceMent = placement;
  }
  HoldGame();
  cover = Template::Find("UI/RewardDue").Instantiate();  // it may take a moment to come
  patience = Start(GiveUpAfter(10));
  AdNetwork::Show(kind, placement, HouseAds::Next(placement));
}

// Seconds in which the player was here: behind the app an ad may take its time.
Task VymAdHelper::GiveUpAfter(double seconds) {
  co_await Until([end = Clock::Unscaled() + seconds] { return Clock::Unscaled() >= end; });
  Log::Warning("an ad for {} never ended", request.placement);
  supply->LoadSoon(kind);
  End(rewarded ? AdResult::Rewarded : AdResult::Failed);
}

// What comes when the request is over is nobody's any more.
void VymAdHelper::OnNews(Kind of, News news) {
  if (of != kind || (step != Step::OnShow && step != Step::RewardDue)) return;
  switch (news) {
    case News::Displayed: return OnDisplayed();
    case News::Clicked: return TellStatus("AdClicked");
    case News::DisplayFailed: return TellStatus("AdShowFailed"), End(AdResult::Failed);
    case News::Rewarded: return Reward();
    case News::Closed: return OnClosed();
    default: return;
  }
}

void VymAdHelper::OnDisplayed() {
  if (cover) Destroy(cover.Get());
  patience.Stop();
  patience = Start(GiveUpAfter(300));
  bool video = kind == Kind::Rewarded;
  const Synced<int>& shown = video ? G::RewardedVidCount : G::InterstitialCount;
  shown += 1;
  VymFireBaseHelper::UserProperty(video ? "rewarded_vid_imp" : "interstitial_impression", shown);
  if (!video) G::Interstitial_counter += 1;
  TellStatus("AdShowSucceeded");
}

void VymAdHelper::Reward() {
  if (std::exchange(rewarded, true)) return;
  AdRewards::Give(lastVideoPlaceMent, StandsIn());
  if (step == Step::RewardDue) End(AdResult::Rewarded);
}

void VymAdHelper::OnClosed() {
  TellStatus("AdClosed");
  if (StandsIn()) {
    Reward();
  } else if (kind == Kind::Interstitial) {
    G::totalVideosWatched += 1;
    G::TotalInterstitialWatched += 1;
    AdEvents::AdsWatched("interstitial");
  }
  if (rewarded || kind == Kind::Interstitial) return End(rewarded ? AdResult::Rewarded : AdResult::Closed);
  step = Step::RewardDue;
  LetGameGo();
  cover = Template::Find("UI/RewardDue").Instantiate();
  patience.Stop();
  patience = After(2, {this, &VymAdHelper::End, AdResult::Closed});
}

// What an ad pays by itself is paid before anybody goes on.
void VymAdHelper::End(AdResult result) {
  bool wasSeen = result == AdResult::Closed || result == AdResult::Rewarded;
  step = Step::None;
  patience.Stop();
  LetGameGo();
  if (cover) Destroy(cover.Get());
  if (result != AdResult::Refused) ResetInterstitialTimer();
  Request ended = std::exchange(request, {});
  if (ended.pays && result == AdResult::Failed) Toast::Show(TextLocalization::Get("no_video"));
  if (kind == Kind::Rewarded && wasSeen) {
    Messenger::Send("RewardedVideoAdClosed", std::string("default"));
  } else if (!ended.pays) {
    bool isBreak = ended.placement.find("ad_badge_ingame") != std::string::npos;
    Messenger::Send(wasSeen ? InterstitialClosed : "InterstiatialAdFailListener", wasSeen && isBreak ? 2 : 1);
  }
  ended.action(result);
}

void VymAdHelper::TellStatus(const std::string& status) const {
  AdEvents::TriggertInterstialAdsEvents(status, kind == Kind::Rewarded ? "rewarded_video"
                                                : StandsIn()           ? "rv_to_Interstitial"
                                                                       : "interstitials");
}

bool VymAdHelper::OnBackKey() {
  if (step == Step::OnShow) AdNetwork::PressBack();
  return step == Step::OnShow || step == Step::RewardDue;
}

// --- The game behind an ad

void VymAdHelper::HoldGame() {
  held = {Clock::Scale(), Listener::IsPaused()};
  services::CrashReports::Note("the game stands still for an ad: " + request.placement);
  flow::Hold::By(this);
  Listener::Pause(true);
  if (VymRemoteConfigHelper::FetchInt("android_ad_engine_pause", 1) == 1) Clock::SetScale(0);
}

void VymAdHelper::LetGameGo() {
  if (!held) return;
  services::CrashReports::Note("the ad is over");
  flow::Hold::End(this);
  Listener::Pause(held->silent);
  Clock::SetScale(held->timeScale);
  held.reset();
}

// --- Time since the last ad

int VymAdHelper::interstitialTimer() { return int(Clock::Real() - lastAdAt); }
void VymAdHelper::ResetInterstitialTimer() { lastAdAt = Clock::Real(); }

bool VymAdHelper::AdTimerCompleted(const std::string& SwitchingScene) {
  auto interval = Ads().IntervalFor(SwitchingScene.empty() ? G::ActiveSceneName() : SwitchingScene);
  if (!IsOver(interval.seconds)) return false;
  InterstitialAnalytics = DynamicAdsTimerAnalytics{.InterstitialCount = G::TotalInterstitialWatched,
                                                   .Timer = interval.seconds,
                                                   .currentTime = float(interstitialTimer()),
                                                   .currentTimerName = interval.name};
  return true;
}

// --- Notices

static void OnCurrencySeen(Price reward, std::string source) {
  AdEvents::TriggerCurrencyRewardsEvents("tap", reward, source, "okay");
}

void VymAdHelper::ShowCurrencyPopup(const Price& reward, const std::string& source) {
  AdEvents::TriggerCurrencyRewardsEvents("shown", reward, "store");
  auto* notice = PopupManager::Instance().Open<CurrencyRewardPopup>("CurrencyRewardPopup");
  if (!notice) return;
  notice->SetInfo(TextLocalization::Get("awesome_text"), TextLocalization::Get("you_got_2"),
                  Action::Free(&OnCurrencySeen, reward, source), TextLocalization::Get("yay"));
  notice->SetReward(reward.currency, reward.amount);
  notice->Show();
}

}  // namespace vym
