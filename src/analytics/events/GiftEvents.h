#pragma once

#include <string>
#include <vector>

#include "remote/values/Reward.h"

namespace vym {

// The gifts of each day, surprises in a chapter, and redeem codes.
class GiftEvents {
 public:
  // Day: from 0. "completed" follows the last one of a week.
  static void LoginRewardsEvents(const std::string& action, const std::string& button_name, int coins,
                                 int moves, int day, const std::string& source);
  // The streak begins anew: "completed" after a whole week, else "missed".
  static void LoginRewardsResetEvents(const std::string& status, int lastClaimedDay, int missedDays);
  static void LoginRewardsInfoEvents(const std::string& action, const std::string& button_name = "");

  // A video has brought a day's gift; and a set of gifts, taken once or, after a video, several times.
  static void LoginRewardsUnlockEvents(const std::string& eventName, const std::string& date, int coins,
                                       int moves);
  static void DailyRewardEvents(const std::string& action, const std::vector<Reward>& rewardSet,
                                int multiplier);

  static void SurprisePopupEvents(const std::string& action, const std::string& source,
                                  const std::string& button_name, int coins, int diamonds);
  // A video has made the gift bigger.
  static void SurprisePopupUnlockEvents(const std::string& eventname, const std::string& source, int coins,
                                        int diamonds);

  static void redeem_code_screen(const std::string& action, const std::string& button_name = "");
  static void redeem_reward_popup(const std::string& action, int amount, Reward::Type currency_type,
                                  const std::string& button_name, const std::string& scenario);
};

}  // namespace vym
