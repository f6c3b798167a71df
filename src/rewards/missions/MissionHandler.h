#pragma once

#include "rewards/missions/Mission.h"
#include "rewards/missions/MissionsTimer.h"

namespace vym {

// Three lists of missions, tier 1 to 3, side by side. Each offers one at a time, and rests after it.
class MissionHandler {
 public:
  static constexpr int Tiers = 3;

  static int GetMissionCount(int tier);
  // How many are done: paid, or a quiz that was answered wrongly.
  static int GetActiveMissions(int tier);
  static bool IsCompleted(int tier) { return GetActiveMissions(tier) >= GetMissionCount(tier); }
  static MissionsTimer Timer(int tier);
  // None while the tier rests, and after its last.
  static const Mission* OnOffer(int tier);
  static int CoinsFor(int tier);

  // The mission on offer is done. Whoever pays for it does so in the same save.
  static void Advance(int tier);

 private:
  static const std::vector<Mission>& ListOf(int tier);
};

}  // namespace vym
