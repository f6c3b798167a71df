#include <gtest/gtest.h>

#include "economy/wallet/CurrencyCounter.h"
#include "engine/app/Clock.h"
#include "engine/text/Label.h"
#include "remote/values/ServerTimeManager.h"
#include "rewards/RewardGameTest.h"
#include "rewards/hub/PickerWheel.h"
#include "rewards/hub/SpinWheelPopup.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;

class SpinWheelTest : public RewardGameTest {
 protected:
  void OpenWheel() { Open(Type::SPIN_WHEEL); }
  void Spin() {
    game.Tap("Tap to spin");
    game.RunUntil([] { return !Scenes::Find<PickerWheel>()->IsSpinning(); }, 20, "the end of the spin");
  }
  static int Coins() { return StoreConstants::totalCoins; }
};

TEST_F(SpinWheelTest, AVisitToTheStoreLosesNoStep) {
  auto visitStore = [this] {
    StoreUI::Open(Reward::Type::COIN, "home_screen");
    game.Run(3);
    Scenes::Find<StoreUI>()->Close();
    game.Run(1);
  };
  OpenWheel();
  Spin();
  visitStore();
  game.Tap("claim");
  visitStore();
  EXPECT_TRUE(Scenes::FindNode("resultPanel"));
}

TEST_F(SpinWheelTest, APrizeIsPaidOnceWhicheverWayTheScreenEnds) {
  LeaveAtEach(Type::SPIN_WHEEL,
              {{"before the spin", [] {}, 0},
               {"it spins",
                [this] {
                  game.Tap("Tap to spin");
                  game.Run(1);
                },
                0},
               {"it has just stopped", [this] { Spin(); }, 20},
               {"the prize is shown",
                [this] {
                  Spin();
                  game.Run(2);
                },
                20},
               {"it flies",
                [this] {
                  Spin();
                  game.Run(2);
                  game.Tap("claim");
                },
                20},
               {"it flies, doubled",
                [this] {
                  Spin();
                  game.Run(2);
                  game.Tap("double");
                  game.WatchAd();
                },
                40},
               {"the wheel rests",
                [this] {
                  Spin();
                  game.Run(2);
                  game.Tap("claim");
                  game.Run(3);
                },
                20}},
              // A damaged number begins anew.
              [] { In(Store::Device).SetInt("PickerWheelLastIndex", -5); });
}

// One after the other, also after the app was closed; a second tap and a second video change nothing.
TEST_F(SpinWheelTest, GoesThroughItsPrizes) {
  std::string won;
  for (int spin = 0; spin < 10; ++spin) {
    OpenWheel();
    int coins = Coins(), moves = StoreConstants::totalMoves;
    Spin();
    game.Run(2);
    auto* wheel = Scenes::Find<SpinWheelPopup>();
    wheel->OnClaim();
    wheel->OnClaim();
    wheel->OnClaim2X();
    game.Run(4);
    won += coins != Coins() ? std::to_string(Coins() - coins) + " "
                            : std::to_string(StoreConstants::totalMoves - moves) + "m ";
    // It rests; a video lets play once more, then no other.
    EXPECT_EQ(RewardGame::SpinWheel().IsReady(), false);
    if (spin == 4) {
      game.Tap("Play again");
      game.WatchAd();
      Spin();
      game.Run(2);
      game.Tap("claim");
      game.Run(3);
      EXPECT_EQ(Scenes::FindNode("playAgainButton"), nullptr);
    }
    game.StayAway(0.2);
    Start();
  }
  EXPECT_EQ(won, "20 1m 30 25 2m 100 3m 20 1m 30 ");
}

TEST_F(SpinWheelTest, AClockThatWasAheadMakesNobodyWaitForDays) {
  game.StayAway(30);
  Start();
  OpenWheel();
  Spin();
  game.StayAway(-30);
  Start();
  EXPECT_FALSE(RewardGame::SpinWheel().IsReady());
  game.StayAway(0.2);
  Start();
  EXPECT_TRUE(RewardGame::SpinWheel().IsReady());
}

// What is won is in the wallet at once, but the counter waits until it flies.
TEST_F(SpinWheelTest, TheCounterAddsUpWhatFlies) {
  OpenWheel();
  auto* counter = Scenes::Find<SpinWheelPopup>()->node->GetBelow<UpdateCoins>();
  auto seen = [&] { return counter->node->GetBelow<Label>()->Text(); };
  std::string before = seen();
  int coins = Coins();
  Spin();
  game.Run(3);
  EXPECT_EQ(Coins(), coins + 20);
  EXPECT_EQ(seen(), before);
  game.Tap("claim");
  game.Run(2);
  EXPECT_EQ(seen(), std::to_string(coins + 20));
}

// The wheel stops while the player is in the store, and the screen below it ends.
TEST_F(SpinWheelTest, WhatIsWonBehindTheStoreIsInTheCounters) {
  OpenWheel();
  int coins = Coins();
  game.Tap("Tap to spin");
  StoreUI::Open(Reward::Type::COIN, "home_screen");
  game.Run(15);
  Scenes::Load("_StoriesSelection");
  game.Run(3);
  EXPECT_EQ(Coins(), coins + 20);
  EXPECT_EQ(Scenes::Find<UpdateCoins>()->node->GetBelow<Label>()->Text(), std::to_string(Coins()));
}

// A day on which the phone is looked at every hour, and all that is ready is played at once. The red dot
// shows while wheel or card wait.
TEST_F(SpinWheelTest, ADayOfRewards) {
  GameConstants::UseDateCheat = true;
  std::map<Type, std::string> day;
  std::string dot;
  for (int hour = 8; hour <= 22; ++hour) {
    dot += RewardGame::RewardsAvailable() ? "o" : "-";
    for (Type type : {Type::SPIN_WHEEL, Type::SCRATCH_CARD, Type::RELAY_REWARDS}) {
      const RewardGame& game = *RewardGame::Of(type);
      day[type] += game.IsReady() ? "x" : "-";
      if (game.IsReady()) game.Rest();
    }
    Clock::SetWall(Clock::WallMilliseconds() + 3600000);
  }
  EXPECT_EQ(day[Type::SPIN_WHEEL], "x---x---x---x--");
  EXPECT_EQ(day[Type::SCRATCH_CARD], "x-------x------");
  EXPECT_EQ(day[Type::RELAY_REWARDS], "x-----------x--");
  EXPECT_EQ(dot, "o---o---o---o--");
}
