#pragma once

#include "state/Place.h"

namespace vym {

// The missions and what they pay.
class MissionEvents {
 public:
  struct Told {
    std::string type;  // as the lists of missions have it
    Place chapter;
    int number = 1, tier = 1, coins = 0;
    int choice = 0;     // of a poll or quiz
    std::string dress;  // how dear the outfits are, if that matters
    int outfits = 0;
  };
  // Action: "play" when the player chooses, or is led to another chapter first; "claim".
  static void MissionFirebaseEvents(const std::string& action, const Told& mission);
  static void VideoWatchMissionsFirebaseEvents(int coins, int videos);
  // The coins of a mission, or for the one with videos all that missions have ever paid.
  static void CoinsEarnedByMissions(int coins);
  static void MissionsOpened();
  static void MissionsClosed();
};

}  // namespace vym
