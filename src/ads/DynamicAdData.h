#pragma once

#include <string>

#include "engine/files/Record.h"

namespace vym {

// The least seconds between two ads that nobody asked for.
struct AdTimers {
  int InGameTimer = 90, EndScreenTimer = 60, minigameTimer = 30;
  int wcTimer = 60, omoTimer = 60, stdTimer = 60, hiddenTimer = 60;
  RECORD(InGameTimer, EndScreenTimer, minigameTimer, wcTimer, omoTimer, stdTimer, hiddenTimer)
};

// When ads may come, as the server says it in "ad_data": the first record that can be read holds for the run.
struct DynamicAdData {
  AdTimers GeneralTimers;
  bool inGame = true, end = true;  // within chapters, and after them
  bool banners = true;
  int PnETimer = 60;  // before play and earn may ask by itself
  // Before an ad may pay for a hint, or for skipping a level.
  int wcSkip = 0, wcHint = 0, omoSkip = 0, omoHint = 0, stdSkip = 0, stdHint = 0, hiddenSkip = 0,
      hiddenHint = 0;
  RECORD(GeneralTimers, inGame, end, banners, PnETimer, wcSkip, wcHint, omoSkip, omoHint, stdSkip, stdHint,
         hiddenSkip, hiddenHint)

  static const DynamicAdData& InForce();

  bool AdsEnabledForScene(const std::string& sceneName) const;
  int GetPlayAndEarnTimer() const { return PnETimer > 0 ? PnETimer : 60; }

  // What holds on that scene with the popups that are open now.
  struct Interval {
    int seconds;
    std::string name;  // for events
  };
  Interval IntervalFor(const std::string& sceneName) const;
};

// What the next interstitial's events tell of the wait before it.
struct DynamicAdsTimerAnalytics {
  enum class TimerType { Normal };
  TimerType timer_type = TimerType::Normal;
  int InterstitialCount = 0, Timer = 0;
  float currentTime = 0;
  std::string currentTimerName;
};

}  // namespace vym
