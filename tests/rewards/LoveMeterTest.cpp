#include "RewardGameTest.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;
using State = TapAHeartUIController::TapAHeartState;

class LoveMeterTest : public RewardGameTest {
 protected:
  static TapAHeartUIController& Heart() { return *Scenes::Find<TapAHeartUIController>(); }
  void Tap(int times, double pause = 0.25) {
    for (int i = 0; i < times; ++i) {
      Heart().OnTap();
      game.Run(pause);
    }
  }
  void Win() {
    Tap(50);
    game.Run(3);
  }
};

TEST_F(LoveMeterTest, APrizeIsPaidOnceWhicheverWayTheScreenEnds) {
  LeaveAtEach(Type::POP_COINS,
              {{"it waits", [] {}, 0},
               {"half full", [this] { Tap(30); }, 0, true},
               {"just full", [this] { Tap(50); }, 10},
               {"the coins are shown", [this] { Win(); }, 10},
               {"they fly, doubled",
                [this] {
                  Win();
                  game.Tap("double");
                  game.WatchAd();
                },
                20},
               {"the next heart",
                [this] {
                  Win();
                  game.Tap("claim");
                  game.Run(3);
                  game.Tap("next");
                  PassAd();
                  Tap(20);
                },
                10}},
              [] {});
}

// The clock begins with the first tap, stands still for a question, and ends the game with what there is.
TEST_F(LoveMeterTest, HasHalfAMinute) {
  Open(Type::POP_COINS);
  game.Run(60);
  EXPECT_EQ(Heart().GetTapAHeartState(), State::Playing);
  Tap(50, 0.15);  // too quick: every second one counts, and five bring a coin
  EXPECT_EQ(Heart().Score(), 5);
  game.Back();
  game.Run(60);
  EXPECT_EQ(Heart().GetTapAHeartState(), State::Playing);
  game.Tap("no");
  game.Run(21);
  EXPECT_EQ(Heart().GetTapAHeartState(), State::Playing);
  int before = StoreConstants::totalCoins;
  game.Run(2);
  EXPECT_EQ(Heart().GetTapAHeartState(), State::End);
  EXPECT_EQ(StoreConstants::totalCoins - before, 5);
  game.Run(2);
  EXPECT_TRUE(Contains(Game::Texts(), "Time’s up!"));
}

// Who leaves a game that has ended finds the next place; who quits finds the same.
TEST_F(LoveMeterTest, GoesFromPlaceToPlace) {
  std::string places;
  for (int i = 0; i < 6; ++i) {
    Open(Type::POP_COINS);
    places += std::to_string(GameConstants::CurrentPopCoinID);
    i == 2 ? Tap(3) : Win();
    game.Back();
    Quit();
  }
  EXPECT_EQ(places, "012230");
}
