#include "RewardGameTest.h"
#include "engine/app/Clock.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;

class RewardTrailTest : public RewardGameTest {
 protected:
  void Claim(int times) {
    for (int i = 0; i < times; ++i) {
      game.Tap("ClaimButton");
      game.WatchAd();
      game.Run(1);
      game.Tap("Continue");
      game.Run(2);
    }
  }
  const RewardGame& trail = *RewardGame::Of(Type::RELAY_REWARDS);
};

TEST_F(RewardTrailTest, ARewardIsPaidOnceWhicheverWayTheScreenEnds) {
  LeaveAtEach(Type::RELAY_REWARDS,
              {{"nothing is claimed", [] {}, 0},
               {"the first", [this] { Claim(1); }, 15},
               {"the second", [this] { Claim(2); }, 15},
               {"all", [this] { Claim(3); }, 45}},
              [] {});
}

// 15 coins, a move, then 30 coins and 2 moves; then it rests, and begins anew before the player's eyes.
TEST_F(RewardTrailTest, OneVideoOneReward) {
  Open(Type::RELAY_REWARDS);
  std::string told;
  for (int i = 0; i < 3; ++i) {
    int coins = StoreConstants::totalCoins, moves = StoreConstants::totalMoves;
    Claim(1);
    EXPECT_FALSE(trail.IsReady());
    told += fmt::format("{} {}, ", StoreConstants::totalCoins - coins, StoreConstants::totalMoves - moves);
  }
  EXPECT_EQ(told, "15 0, 0 1, 30 2, ");
  EXPECT_EQ(Scenes::FindNode("ClaimButton"), nullptr);
  GameConstants::UseDateCheat = true;
  Clock::SetWall(Clock::WallMilliseconds() + 12 * 3600000);
  game.Run(1);
  Claim(1);
  game.Back();
  game.Run(1);
  EXPECT_FALSE(trail.IsReady());
}
