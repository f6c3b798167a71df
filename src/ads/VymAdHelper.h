#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Messenger.h"

namespace vym {

// The ad service. There are no ads yet: whoever asks for one is told that it failed, and goes on.
class VymAdHelper {
 public:
  // Seconds since the last ad.
  static inline engine::PerLaunch<float> interstitialTimer{0.f};
  static inline engine::PerLaunch<bool> interstitialsEnabled{false}, interstitialLoaded{false};
  static inline engine::PerLaunch<bool> rewardedVideoLoaded{false};

  // Long enough since the last ad to offer play and earn.
  static bool AdConcentTimerCompleted() { return interstitialTimer >= 60; }
  static bool IntersitialEnabled() { return interstitialsEnabled; }
  static bool AdTimerCompleted(const std::string& sceneName) { return interstitialTimer >= 60; }
  static bool IsInterstitialAvailable() { return interstitialLoaded; }
  static void DelayedCheckForInterstitial() {}
  // Whether an ad was seen or not, the message comes: 2 for one that pays, 1 for others.
  static void CheckForInterstitial(const std::string& scene, const std::string& placement,
                                   bool skipTimer = false) {
    bool shown = interstitialsEnabled && (skipTimer || AdTimerCompleted(scene)) &&
                 std::exchange(*interstitialLoaded, false);
    if (shown) interstitialTimer = 0;
    int kind = shown && placement.find("ad_badge") != placement.npos ? 2 : 1;
    engine::Messenger::Send(shown ? "InterstiatialAdCloseListener" : "InterstiatialAdFailListener", kind);
  }
  static bool IsRewardedVideoAvailable() { return rewardedVideoLoaded; }
  static void ShowRewardedVideo(const std::string& sPlacement, const std::string& location) {}
  static void ToggleBanner(bool isOn) {}
};

}  // namespace vym
