#include <gtest/gtest.h>

#include "devtools/RedeemDataSetter.h"

// One a day, also where a month ends.
TEST(RedeemCodesTest, EachCodeHasItsDay) {
  vym::RedeemDataSetter setter{.redeemString = "ONE,TWO,THREE", .startDateString = "2026-10-31 06:00"};
  ASSERT_TRUE(setter.SetRedeemData());
  std::string told;
  for (const auto& code : setter.rewardCollection.RewardCollectionSets.at(0).RewardSets) {
    told += fmt::format("{} {} {}; ", code.Key, code.Date, code.Rewards.at(0).Amount);
  }
  EXPECT_EQ(told, "ONE 2026-10-31T06:00 100; TWO 2026-11-01T06:00 100; THREE 2026-11-02T06:00 100; ");
  setter.startDateString = "some day";
  EXPECT_FALSE(setter.SetRedeemData());
  EXPECT_EQ(setter.rewardCollection.RewardCollectionSets.at(0).RewardSets.size(), 3u);
}
