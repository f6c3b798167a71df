#pragma once

#include <string>

#include "state/Price.h"

namespace vym {

// What follows when a video has paid, by the placement that it was asked for under: it is counted, free coins
// and moves are paid here, and a message tells of it.
class AdRewards {
 public:
  // Once for each video. standsIn: it was an interstitial in a video's place.
  static void Give(const std::string& placement, bool standsIn);
  // What the player sees on the ad; no amount where that depends on the screen.
  static Price Promised(const std::string& placement);
};

}  // namespace vym
