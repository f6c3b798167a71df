#pragma once

#include <string>

namespace vym {

// The pet that saves coins in stories, and the gift for chapters that were read.
class PetEvents {
 public:
  // The pet's popups. State: "ftue" at the first meeting, then "not_complete" or "complete", as the jar is.
  static void ProgressiveRewardsEvents(const std::string& action, int progress, int rewardAmount,
                                       const std::string& state, const std::string& button_name = "");
  // The jar was emptied, with a video or without.
  static void ProgressiveRewardsUnlockEvents(const std::string& action, const std::string& eventname,
                                             int coins);
  // Coins came into the jar. bgIndex: at which save point.
  static void TriggerProgressiveRewards(int count, int total_count, int bgIndex, int milestone);

  static void EndScreeGiftEvents(const std::string& action, const std::string& itemType, int amount,
                                 bool complete, const std::string& button_name = "");
  static void GiftClaimed(int coins, bool withVideo);
};

}  // namespace vym
