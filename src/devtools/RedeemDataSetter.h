#pragma once

#include <string>

#include "rewards/RewardSystem.h"

namespace vym {

// Gives each redeem code its day: the first one today, or from another date on, and one a day after that.
//   RedeemDataSetter setter{.redeemString = "LANTERN,FOGHORN"};
//   setter.SetRedeemData();  // setter.rewardCollection is what the server announces
struct RedeemDataSetter {
  RewardCollectionStruct rewardCollection;
  std::string redeemString;     // codes, between commas
  std::string startDateString;  // empty: today at six
  int addDay = 0;               // later than today

  // False, and nothing has changed, when the date cannot be read.
  bool SetRedeemData();
  // "2026-12-24T06:00"
  static std::string GetFormatedDate(engine::DateTime date) { return date.ToString("yyyy-MM-ddTHH:mm"); }
};

}  // namespace vym
