#pragma once

#include <string>
#include <vector>

#include "ads/AdSupply.h"
#include "ads/DynamicAdData.h"
#include "state/Price.h"
#include "ui/popups/TakesBack.h"

namespace vym {

// How a request for an ad ends.
enum class AdResult {
  Rewarded,  // watched to its end; what the ad service pays by itself is paid
  Closed,    // it was on the screen. Ads that come by themselves end so
  Refused,   // none was shown: it is too early, there is none, or the player has not waited for one
  Failed     // there was one, but it could not be shown
};
using AdAction = engine::ActionWith<AdResult>;

// The ad service. Whoever wants an ad says its placement (AdPlacements) and what comes after it:
//   VymAdHelper::ShowRewardedVideo(G::RW_SPIN_WHEEL_2X, "", {this, &SpinWheel::OnAdOver});
// The action is called once, however the ad ends, when the game goes on; until then the game stands still.
// One request is served at a time, others are refused.
class VymAdHelper : public engine::Component, public TakesBack {
 public:
  static VymAdHelper& Instance();

  // Sent when an ad that came by itself was seen: 2 in a chapter's break, 1 elsewhere.
  static constexpr const char* InterstitialClosed = "InterstiatialAdCloseListener";

  // Ads are there from here on. Once the player was asked for consent; again does nothing.
  void InitSDK(bool consent);

  // A video that pays. An interstitial can stand in for it, and some ask for that first. Without any the
  // player may wait for one. Location: the screen, as no-internet notices and events name it, or nothing.
  // Button: the one that led to it, as events name it, where its placement doesn't say so.
  enum class First { Video, Interstitial, OnlyInterstitial };
  static void ShowRewardedVideo(const std::string& sPlacement, const std::string& location, AdAction action,
                                const std::string& button = "", First first = First::Video);
  // The ad before a free answer, of whatever kind; Closed counts as seen.
  static void ShowDialogueFreeOptionAd(const std::string& button, AdAction action);
  // An ad that nobody asked for, when there is one and the last is long enough ago.
  static void CheckForInterstitial(const std::string& SwitchingScene, const std::string& INT_placement,
                                   const std::string& button, AdAction action = {});

  static bool IsInterstitialAvailable();
  static void DelayedCheckForInterstitial() { Instance().supply->LoadSoon(Kind::Interstitial); }
  static bool IntersitialEnabled();
  static bool IsShowing();

  // --- Time since the last ad

  static int interstitialTimer();
  static void ResetInterstitialTimer();
  // Long enough for one more on this scene; without a name on the active one.
  static bool AdTimerCompleted(const std::string& SwitchingScene);
  static bool AdConcentTimerCompleted() { return IsOver(Ads().GetPlayAndEarnTimer()); }
  static bool wcSkipTimerCompleted() { return IsOver(Ads().wcSkip); }
  static bool wcHintTimerCompleted() { return IsOver(Ads().wcHint); }
  static bool OMOSkipTimerCompleted() { return IsOver(Ads().omoSkip); }
  static bool OMOHintTimerCompleted() { return IsOver(Ads().omoHint); }
  static bool STDSkipTimerCompleted() { return IsOver(Ads().stdSkip); }
  static bool STDHintTimerCompleted() { return IsOver(Ads().stdHint); }
  static bool HiddenObjectsSkipTimerCompleted() { return IsOver(Ads().hiddenSkip); }
  static bool HiddenObjectsHintTimerCompleted() { return IsOver(Ads().hiddenHint); }

  // --- For events

  // The latest ad that paid: "video", or "rv_to_Interstitial_video" for an interstitial in its place.
  static inline engine::PerLaunch<std::string> lastVideoType, lastVideoPlaceMent;
  static bool isRVInterstitial() { return lastVideoType == "rv_to_Interstitial_video"; }
  // How often the search for it found none.
  static inline engine::PerLaunch<int> TryCount{0};
  static inline engine::PerLaunch<DynamicAdsTimerAnalytics> InterstitialAnalytics;

  // Tells the player what they got.
  static void ShowCurrencyPopup(const Price& reward, const std::string& source);

  BackTurn TurnForBack() const override { return BackTurn::MiniGame; }
  bool OnBackKey() override;

 protected:
  void Created() override;
  void Disabled() override;

 private:
  using Kind = services::AdNetwork::Kind;
  using News = services::AdNetwork::News;
  static const DynamicAdData& Ads() { return DynamicAdData::InForce(); }
  static bool IsOver(int seconds) { return interstitialTimer() >= seconds; }

  struct Request {
    std::string placement, location, button;
    AdAction action;
    std::vector<Kind> kinds;  // that may serve it, the preferred one first
    bool pays = true, waits = true;
  };
  enum class Step {
    None,
    Looking,    // the player waits for an ad
    OnShow,     // the game stands still
    RewardDue,  // a video was closed without its reward: that may come a little later, and the screen waits
  };

  engine::Task StartNetwork(bool consent);
  void OnStarted();

  void Ask(Request asked);
  void Serve();
  std::vector<Kind> Ready() const;
  engine::Task LookForAd();
  void Show(Kind next);
  engine::Task GiveUpAfter(double seconds);
  void OnNews(Kind of, News news);
  void OnDisplayed();
  void OnClosed();
  void Reward();
  void End(AdResult result);
  void TellStatus(const std::string& status) const;
  bool StandsIn() const { return request.pays && kind == Kind::Interstitial; }

  void HoldGame();
  void LetGameGo();

  engine::Ref<AdSupply> supply;
  bool started = false;

  Step step = Step::None;
  Request request;
  Kind kind = Kind::Interstitial;  // of the ad on show
  bool rewarded = false;
  engine::TaskHandle patience;      // ends what never answers
  engine::Ref<engine::Node> cover;  // while an ad is on its way, or a reward is due

  struct Held {
    float timeScale;
    bool silent;
  };
  std::optional<Held> held;  // how the game was before the ad
};

}  // namespace vym
