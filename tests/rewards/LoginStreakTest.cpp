#include <gtest/gtest.h>

#include "Game.h"
#include "economy/store/StoreUI.h"
#include "engine/app/Clock.h"
#include "engine/tree/Scenes.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "state/StoreConstants.h"

using namespace engine;
using namespace vym;

class LoginStreakTest : public testing::Test {
 protected:
  LoginStreakTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    GameConstants::UseDateCheat = true;  // the device's clock is the server's
  }
  static void SetClock(const std::string& utc, int zoneHours = 0) {
    Clock::Simulate(DateTime::Parse(utc)->ToUnix(), zoneHours * 60);
  }
  LoginRewardsPopup* ComeHome() {
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    return Scenes::Find<LoginRewardsPopup>();
  }
  // The day whose tile can be tapped, and what that brings.
  std::string Collect() {
    if (!ComeHome()) return "-";
    int coins = StoreConstants::totalCoins, moves = StoreConstants::totalMoves;
    std::string day = std::to_string(LoginRewardsPopup::DaysInARow + 1);
    game.Tap("Day " + day);
    game.Run(2);
    EXPECT_EQ(Scenes::Find<LoginRewardsPopup>(), nullptr);
    return fmt::format("{}: {} coins {} moves", day, StoreConstants::totalCoins - coins,
                       StoreConstants::totalMoves - moves);
  }
  Game game;
};

// Whoever tries again to sign in finds it open already.
TEST_F(LoginStreakTest, TheGiftOfTheDayComesOnce) {
  SetClock("2026-06-01 09:00");
  ASSERT_TRUE(ComeHome());
  GameManager::OnLoginProcessComplete->Raise(false);
  EXPECT_EQ(Scenes::FindAll<LoginRewardsPopup>().size(), 1u);
}

// Phones keep a game open for days.
TEST_F(LoginStreakTest, TomorrowsComesToWhoeverIsStillAtHome) {
  SetClock("2026-06-01 09:00");
  Collect();
  game.Tap("See all");
  SetClock("2026-06-02 09:00");
  game.Run(2);
  EXPECT_FALSE(Scenes::Find<LoginRewardsPopup>()) << "the list is gone that somebody looks at";
  game.Back();
  game.Run(2);
  EXPECT_TRUE(Scenes::Find<LoginRewardsPopup>());
}

TEST_F(LoginStreakTest, ThirtyDays) {
  constexpr const char *phone = "phone", *tablet = "tablet";
  struct {
    const char* utc;
    int zone;
    const char *device, *brings;
  } visits[] = {
      {"2026-06-01 09:00", 0, phone, "1: 50 coins 0 moves"},
      {"2026-06-01 21:00", 0, phone, "-"},
      {"2026-06-02 09:00", 0, phone, "2: 0 coins 3 moves"},
      {"2026-06-03 23:59", 0, phone, "3: 75 coins 0 moves"},
      {"2026-06-04 00:01", 0, phone, "4: 0 coins 3 moves"},
      // The 5th is missed.
      {"2026-06-06 09:00", 0, phone, "1: 50 coins 0 moves"},
      {"2026-06-07 09:00", 0, phone, "2: 0 coins 3 moves"},
      {"2026-06-08 09:00", 0, phone, "3: 75 coins 0 moves"},
      {"2026-06-09 09:00", 0, phone, "4: 0 coins 3 moves"},
      {"2026-06-10 09:00", 0, phone, "5: 100 coins 0 moves"},
      {"2026-06-11 09:00", 0, phone, "6: 50 coins 3 moves"},
      {"2026-06-12 09:00", 0, phone, "7: 200 coins 5 moves"},
      {"2026-06-12 21:00", 0, phone, "-"},
      // The week is over.
      {"2026-06-13 09:00", 0, phone, "1: 50 coins 0 moves"},
      // In Tokyo the next day has begun; back at home it is the same one again.
      {"2026-06-13 20:00", 9, phone, "2: 0 coins 3 moves"},
      {"2026-06-13 22:00", 0, phone, "-"},
      {"2026-06-14 09:00", 0, phone, "-"},
      {"2026-06-15 09:00", 0, phone, "3: 75 coins 0 moves"},
      // The clock is set back, and put right.
      {"2026-06-08 10:00", 0, phone, "-"},
      {"2026-06-15 11:00", 0, phone, "-"},
      {"2026-06-16 09:00", 0, phone, "4: 0 coins 3 moves"},
      // Another device of the same account.
      {"2026-06-16 10:00", 0, tablet, "-"},
      {"2026-06-17 09:00", 0, tablet, "5: 100 coins 0 moves"},
      {"2026-06-17 10:00", 0, phone, "-"},
      // In Los Angeles it is still the 17th.
      {"2026-06-18 05:00", -8, phone, "-"},
      {"2026-06-18 20:00", -8, phone, "6: 50 coins 3 moves"},
      {"2026-06-19 20:00", -8, tablet, "7: 200 coins 5 moves"},
      // Three days are missed.
      {"2026-06-23 09:00", 0, phone, "1: 50 coins 0 moves"},
      {"2026-06-24 09:00", 0, phone, "2: 0 coins 3 moves"},
      {"2026-06-30 09:00", 0, phone, "1: 50 coins 0 moves"},
  };
  LoginRewardsPopup::SetLastClaimDate(DateTime());
  std::string inHand = phone;
  for (const auto& visit : visits) {
    SCOPED_TRACE(visit.utc);
    SetClock(visit.utc, visit.zone);
    if (std::exchange(inHand, visit.device) != visit.device) {
      auto save = GameSaveData::Parse(GameData::progressionData->GetDataString());
      GameData::progressionData->UpdateData(std::make_shared<GameSaveData>(*save));
    }
    EXPECT_EQ(Collect(), visit.brings);
  }
}

TEST_F(LoginStreakTest, AGiftIsPaidOnceWhicheverWayThePopupEnds) {
  auto tap = [this] { game.Tap("Day 4"); };
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"its tile", tap},
      {"close", [this] { game.Tap("close"); }},
      {"back", [this] { game.Back(); }},
      {"tile and close", [&] { tap(), game.Tap("close"); }},
      {"tile and a visit to the store",
       [&] {
         tap();
         StoreUI::Open(Reward::Type::COIN, "home_screen");
         game.Run(3);
         Scenes::Find<StoreUI>()->Close();
       }},
  };
  SetClock("2026-06-12 09:00");
  for (const auto& [name, leave] : ways) {
    SCOPED_TRACE(name);
    LoginRewardsPopup::SetLastClaimDate(*DateTime::Of(2026, 6, 11));
    LoginRewardsPopup::DaysInARow = 3;
    int moves = StoreConstants::totalMoves;
    ASSERT_TRUE(ComeHome());
    leave();
    game.Run(2);
    EXPECT_EQ(Scenes::Find<LoginRewardsPopup>(), nullptr);
    EXPECT_EQ(ComeHome(), nullptr);
    EXPECT_EQ(StoreConstants::totalMoves - moves, 3);
    EXPECT_EQ(LoginRewardsPopup::DaysInARow, 4);
  }
}
