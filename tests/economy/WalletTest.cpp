#include <gtest/gtest.h>

#include <limits>

#include "Game.h"
#include "Purse.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "economy/wallet/CurrencyCounter.h"
#include "economy/wallet/MovesTimer.h"
#include "engine/TestApp.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace vym;
using Wallet = StoreConstants;
using enum Reward::Type;

TEST(Wallet, EarnsPaysAndSaysWhatPaid) {
  TestApp app;
  constexpr int most = std::numeric_limits<int>::max();
  Wallet::Earn({500});
  Wallet::Earn({80}, Share::Bought);
  Wallet::Earn({6, DIAMOND});
  struct {
    Price price;
    std::optional<Share> paidBy;
    int balance, earned, bought;
  } payments[] = {
      {{100}, Share::Bought, 480, 500, -20},  // 80 are enough for 100
      {{100}, Share::Earned, 380, 400, -20}, {{381}, std::nullopt, 380, 400, -20},
      {{-50}, std::nullopt, 380, 400, -20},  {{380}, Share::Earned, 0, 20, -20},
  };
  for (const auto& payment : payments) {
    EXPECT_EQ(Wallet::Pay(payment.price), payment.paidBy) << payment.price.amount;
    EXPECT_EQ(Wallet::totalCoins, payment.balance);
    EXPECT_EQ(Wallet::earnedCoins, payment.earned);
    EXPECT_EQ(Wallet::boughtCoins, payment.bought);
  }
  EXPECT_EQ(Wallet::totalDiamonds, 6);
  EXPECT_EQ(GameConstants::TotalCoinsSpent, 580);

  for (Reward::Type currency : {COIN, DIAMOND, MOVE}) {
    Wallet::Earn({10, currency});
    Wallet::Earn({most, currency});
    EXPECT_EQ(Wallet::BalanceOf(currency), most);
    Wallet::Earn({-5, currency});
    EXPECT_EQ(Wallet::BalanceOf(currency), most);
  }
  // What a damaged save lost is not taken from what comes after.
  In(Store::Synced).SetInt("totalCoins", -1);
  Wallet::Earn({100});
  EXPECT_EQ(Wallet::totalCoins, 100);
}

static engine::PerLaunch<int> timesFinished{0};
static void CountFinished() { ++*timesFinished; }

TEST(Wallet, TheLastMoveTellsSoAndNewOnesStopTheWait) {
  TestApp app;
  Wallet::OnMovesFinished->Add(engine::Action::Free(&CountFinished));
  Wallet::Earn({2, MOVE});
  Wallet::Pay({1, MOVE});
  EXPECT_EQ(*timesFinished, 0);
  Wallet::Pay({1, MOVE});
  Wallet::Pay({0, MOVE});
  EXPECT_EQ(*timesFinished, 1);
  GameConstants::movesTimerStart = true;
  Wallet::Earn({3, MOVE});
  EXPECT_FALSE(GameConstants::movesTimerStart);
  EXPECT_EQ(*GameConstants::MoveStartTime, engine::DateTime::Max());
}

TEST(Wallet, CountersFollowTheirBalance) {
  TestApp app({{"Scenes/First.xml", R"(<Scene><Canvas>
      <UpdateCoins><Label name="a"/></UpdateCoins><UpdateDiamonds><Label name="b"/></UpdateDiamonds>
      <UpdateMoves><Label name="c"/></UpdateMoves></Canvas></Scene>)"}});
  app.Run(0.1);
  auto shown = [] {
    std::string all;
    for (auto* label : engine::Scenes::FindAll<engine::Label>()) all += label->Text() + " ";
    return all;
  };
  EXPECT_EQ(shown(), "0 0 0 ");
  Wallet::Earn({30});
  Wallet::Earn({20, DIAMOND});
  Wallet::Earn({10, MOVE});
  EXPECT_EQ(shown(), "0 0 0 ") << "they are still on their way";
  app.Run(1.5);
  EXPECT_EQ(shown(), "30 20 10 ");
  Wallet::Pay({1});
  Wallet::Pay({2, DIAMOND});
  Wallet::Pay({3, MOVE});
  EXPECT_EQ(shown(), "29 18 7 ");
}

TEST(Wallet, WhoRunsOutOfMovesGetsSomeOnce) {
  auto folder = std::filesystem::temp_directory_path() / ("talevora-moves-" + std::to_string(getpid()));
  {
    Game game(folder);
    auto launch = [&] {
      game.Launch();
      game.WaitFor("IntroScreen");
    };
    launch();
    Have({0, MOVE});
    game.Run(1);
    EXPECT_EQ(engine::SpanText(MovesTimer::TimerCountDown(), "mm:ss"), "59:59");
    OutOfCurrencyPopup::ShowOutofMoves("out_of_moves_levelend", "levelend");
    game.Run(3500);
    EXPECT_EQ(Wallet::totalMoves, 0);
    game.Run(110);
    EXPECT_EQ(Wallet::totalMoves, 2);
    EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"CurrencyRewardPopup"});

    // What is asked in a chapter stays, and home says that there are some.
    for (bool isHome : {false, true}) {
      game.Back();
      if (isHome) Scenes::Load("_StoriesSelection");
      Have({0, MOVE});
      Have({0});
      OutOfCurrencyPopup::Open({.ItemType = vym::UnlockableItemData::UnlockableItemTypes::Dialougue,
                                .CoinCost = 90,
                                .currencyType = vym::Reward::Type::COIN},
                               {});
      game.Run(3700);
      EXPECT_EQ(Wallet::totalMoves, 2);
      EXPECT_EQ(Game::OpenPopups(),
                std::vector<std::string>{isHome ? "CurrencyRewardPopup" : "OutOfCurrencyPopup"});
    }

    // It waits while the app is closed, and comes once.
    Have({0, MOVE});
    vym::GameData::Save(true);
    game.Run(1);
    for (double days : {1., 1.}) {
      game.StayAway(days);
      launch();
      EXPECT_EQ(Wallet::totalMoves, 2);
      EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>());
    }
    // Nor does a damaged save keep anybody waiting for ever.
    In(Store::Synced).SetInt("totalMoves", -3);
    GameConstants::movesTimerStart = false;
    EXPECT_EQ(Wallet::totalMoves, 0);
    game.Run(3610);
    EXPECT_EQ(Wallet::totalMoves, 2);
  }
  std::filesystem::remove_all(folder);
}
