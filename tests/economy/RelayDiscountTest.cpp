#include "economy/panels/RelayDiscountPopup.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "engine/tree/Scenes.h"
#include "start/GameManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

TEST(RelayDiscount, EachVideoIsAStepAndTheLastOneEndsIt) {
  Game game;
  game.Launch();
  game.GoHome();
  UnlockableItemData item{.uniqueID = "gown", .CoinCost = 100, .AdCost = 2};
  item.ladder.discountedAmounts = {100, 70, 40};
  int told = 0;
  auto* popup = PopupManager::Instance().Open<RelayDiscountPopup>("RelayDiscountPopup");
  popup->SetInfo(item, "hd_video_ingame_buypanel", {GameManager::Instance(), [&] { ++told; }},
                 "sufficient_tray", false);
  popup->Show();
  game.Run(0.5);
  for (int price : {70, 40}) {
    game.Tap("watch");
    game.WatchAd();
    game.Run(1);
    EXPECT_EQ(item.CurrentPrice().amount, price);
  }
  EXPECT_EQ(told, 2);
  EXPECT_TRUE(Game::OpenPopups().empty());
}

TEST(RelayDiscount, TheListStandsWhereTheNextStepIsSeen) {
  for (auto [progress, place] : {std::pair{0, 0.f}, {1, 0.f}, {2, 0.5f}, {3, 1.f}, {4, 1.f}})
    EXPECT_EQ(RelayDiscountPopup::GetHorizontalNormalizedPos(progress, 5, 3), place) << progress;
  EXPECT_EQ(RelayDiscountPopup::GetHorizontalNormalizedPos(2, 3, 3), 0);
}
