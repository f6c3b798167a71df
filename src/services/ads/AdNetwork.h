#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "services/ads/HouseAd.h"

namespace services {

// What an ad network may know of the player.
struct AdProfile {
  std::string key, userId;
  bool consent = false;
  std::map<std::string, std::string> segment;
};

// What was earned with an ad that was seen.
struct AdImpression {
  std::string network, instance, format, precision, placement;
  std::optional<double> revenue;  // in dollars
};

// Who has ads to show: one of each kind at a time, which is loaded, shown and then gone. Here nobody sends
// any; our own fill the screen instead, and earn what the setting "adRevenue" says. The setting "service.ads"
// tells what becomes of them:
//   none   there are none
//   fail   it is there, but cannot be shown
//   early  closed before its end: no reward
//   late   the reward comes a second after the ad was closed
//   twice  the reward comes twice
//   never  no answer, and nothing on the screen
class AdNetwork {
 public:
  enum class Kind { Interstitial, Rewarded };
  enum class News { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, Rewarded, Closed };

  static void Start(const AdProfile& profile, engine::Action started);
  static void Load(Kind kind);
  static bool IsReady(Kind kind);
  // own: what is seen when nobody else has anything to show.
  static void Show(Kind kind, const std::string& placement, const HouseAd& own);
  // For testers: each ad is over after two seconds.
  static inline engine::PerLaunch<bool> areShort{false};
  // The back key, while an ad is on the screen.
  static void PressBack();

  static inline engine::PerLaunch<engine::Event<Kind, News>> OnNews;
  static inline engine::PerLaunch<engine::Event<AdImpression>> OnImpression;
  static inline engine::PerLaunch<std::optional<AdProfile>> profile;  // none before the start
};

}  // namespace services
