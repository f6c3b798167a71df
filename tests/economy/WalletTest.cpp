#include <gtest/gtest.h>

#include "economy/wallet/StoreConstants.h"
#include "engine/TestApp.h"
#include "state/GameConstants.h"

using namespace vym;
using Wallet = StoreConstants;

static engine::PerLaunch<std::string> raised;
template <char Letter>
static void Note() {
  *raised += Letter;
}

TEST(Wallet, BalancesAreGuardedAndTellWhenTheyChange) {
  TestApp app;
  Wallet::OnCoinsUpdated->Add(engine::Action::Free(&Note<'c'>));
  Wallet::OnDiamondsUpdate->Add(engine::Action::Free(&Note<'d'>));
  Wallet::OnMovesUpdated->Add(engine::Action::Free(&Note<'m'>));
  Wallet::OnMovesFinished->Add(engine::Action::Free(&Note<'0'>));
  struct {
    const Synced<int>& balance;
    int set, kept;
    const char* told;
  } steps[] = {
      {Wallet::totalCoins, 750, 750, "c"},  {Wallet::totalCoins, -5, 750, ""},
      {Wallet::totalDiamonds, -5, -5, "d"}, {Wallet::totalMoves, 0, 0, "m"},
      {Wallet::totalMoves, 0, 0, "m0"},     {Wallet::totalMoves, -1, 0, ""},
      {Wallet::totalMoves, 3, 3, "m"},
  };
  GameConstants::movesTimerStart = true;
  for (const auto& step : steps) {
    raised = "";
    step.balance = step.set;
    EXPECT_EQ(step.balance, step.kept);
    EXPECT_EQ(*raised, step.told) << step.balance.Key() << " set to " << step.set;
  }
  EXPECT_FALSE(GameConstants::movesTimerStart);
  EXPECT_EQ(*GameConstants::MoveStartTime, engine::DateTime::Max());

  In(Store::Synced).SetInt("totalCoins", -1);
  Wallet::totalCoins = 100;
  EXPECT_EQ(Wallet::totalCoins, -1) << "a damaged balance waits for its repair";
}
