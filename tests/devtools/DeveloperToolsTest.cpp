#include "devtools/DeveloperTools.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "chapter/play/StoryBudManager.h"
#include "devtools/DevConsole.h"
#include "devtools/DynamicTestValues.h"
#include "devtools/Extras.h"
#include "devtools/ItemCostInfo.h"
#include "engine/Finger.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/picture/Image.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "flow/NarrativeLog.h"
#include "rewards/hub/RewardsPopup.h"
#include "rewards/lovemeter/Companion.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "state/Place.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

class DeveloperToolsTest : public testing::Test {
 protected:
  void Launch(bool on) {
    game.Launch();
    Settings::Set("developerTools", on ? "true" : "false");
    game.GoHome();
  }
  Game game;
};

TEST_F(DeveloperToolsTest, WithoutTheSwitchThereAreNone) {
  Launch(false);
  EXPECT_FALSE(Scenes::FindNode("DeveloperTools", Hidden::Too));
  EXPECT_FALSE(Scenes::Find<Extras>(Hidden::Too));
  EXPECT_FALSE(Scenes::Find<FPSCounter>(Hidden::Too));
}

TEST_F(DeveloperToolsTest, TapsOnThePanelDontReadTheStoryOn) {
  Launch(true);
  Scenes::Load("Story155");
  game.Run(10);
  auto lines = [] { return flow::NarrativeLog::GetLines().size(); };
  size_t before = lines();
  for (const char* tapped : {"openCheats", "+100 coins", "BuildInfo"}) game.Tap(tapped);
  EXPECT_EQ(lines(), before);
  Finger::Tap(Vec2{540, 1400});
  game.Run(1);
  EXPECT_EQ(lines(), before + 1);
}

TEST_F(DeveloperToolsTest, TheWalletFollowsWhatIsTyped) {
  Launch(true);
  auto* cheats = Scenes::Find<Extras>();
  ASSERT_TRUE(cheats);
  using Do = void (*)(Extras&);
  struct {
    const char* what;
    Price before;
    Do then;
    int after;
  } cases[] = {
      {"100 of 100", {100}, [](Extras& e) { e.MinusYellow(); }, 0},
      {"100 of 101", {101}, [](Extras& e) { e.MinusYellow(); }, 1},
      {"more coins than there are", {50}, [](Extras& e) { e.RemoveCoins("51"); }, 50},
      {"more diamonds than there are",
       {5, Reward::Type::DIAMOND},
       [](Extras& e) { e.RemoveDiamonds("6"); },
       0},
      {"no move to take", {0, Reward::Type::MOVE}, [](Extras& e) { e.MinusGreen(); }, 0},
      {"no number", {50}, [](Extras& e) { e.AddCoins("many"); }, 50},
  };
  for (const auto& c : cases) {
    Have(c.before);
    c.then(*cheats);
    EXPECT_EQ(StoreConstants::BalanceOf(c.before.currency), c.after) << c.what;
  }
}

TEST_F(DeveloperToolsTest, TheConsoleOpensAllItsPages) {
  Launch(true);
  game.Tap("open");
  game.Run(0.5);
  auto* console = Scenes::Find<DevConsolePopup>();
  ASSERT_TRUE(console);
  for (int page : {0, 1, 2, 3, 4}) {
    console->ShowTab(page);
    game.Run(0.1);
  }
  game.Back();
  game.Run(0.5);
  EXPECT_TRUE(Scenes::Find<DevConsoleButton>()->node->FindBelow("content")->IsActive());
  // A change of scene takes it away, too.
  game.Tap("open");
  Scenes::Load("ChapterEndScreen");
  game.Run(1);
  EXPECT_TRUE(Scenes::Find<DevConsoleButton>()->node->FindBelow("content")->IsActive());
}

TEST_F(DeveloperToolsTest, WhatIsTypedIntoTheConsoleCounts) {
  Launch(true);
  game.Tap("open");
  game.Run(0.5);
  Scenes::Find<DevConsolePopup>()->ShowTab(1);
  game.Run(0.1);
  int before = StoreConstants::totalCoins;
  game.Tap("coins");
  game.Type("1234");
  game.Tap("docoins");
  EXPECT_EQ(StoreConstants::totalCoins, before + 1234);
  game.Tap("undocoins");
  EXPECT_EQ(StoreConstants::totalCoins, before);
}

TEST_F(DeveloperToolsTest, PopupsThatPlayersSeldomSeeOpenFromTheConsole) {
  for (auto [button, popup] : {std::pair{"whatsNew", "WhatsNewPopup"},
                               {"category", "CategoryRecomendationPopup"},
                               {"rateUs", "RateUsPopupScript"}}) {
    Launch(true);
    game.Tap("open");
    game.Run(0.5);
    game.Tap(button);
    game.Run(0.5);
    EXPECT_EQ(Game::OpenPopups().back(), popup);
  }
}

// Pictures of a level alone; the love meter with a finger that taps by itself and people who walk back.
TEST_F(DeveloperToolsTest, GamesCanBeLookedAtAndPlayThemselves) {
  Launch(true);
  Node* pictures = Template::Find("UI/Developer/Pictures").Instantiate(Scenes::FindNode("Canvas"));
  game.Run(0.1);
  for (const char* picture : {"spriteRendererA", "spriteRendererB"}) {
    EXPECT_TRUE(pictures->FindBelow(picture)->Need<Image>()->GetSprite()) << picture;
  }
  DestroyNow(pictures);

  RewardsPopup::Open("home");
  game.Tap("Love meter");
  game.Run(0.5);
  auto far = [] { return std::abs(Scenes::Find<Companion>()->node->AnchoredPosition().x); };
  float away = far();
  game.Tap("speedInput");
  game.Type("40");
  game.Tap("setSpeed");
  game.Tap("BackMove");
  auto* heart = Scenes::Find<TapAHeartUIController>();
  heart->OnTap();
  game.Run(0.9);
  EXPECT_LT(far(), away);
  game.Run(5);
  EXPECT_EQ(far(), away);
  game.Tap("autoTap");
  game.Run(4);
  EXPECT_GT(heart->Score(), 2);
}

TEST_F(DeveloperToolsTest, TestersMoveThroughAStoryAndCallAnAd) {
  Launch(true);
  auto press = [this](int page, const char* button) {
    game.Tap("open");
    game.Run(0.5);
    Scenes::Find<DevConsolePopup>()->ShowTab(page);
    game.Run(0.1);
    game.Tap(button);
    game.Run(0.5);
  };
  press(2, "terms");
  EXPECT_EQ(Game::OpenPopups().back(), "VymPermissions");
  PopupManager::Instance().CloseAllPopups();

  Place{155}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(8);
  SaveManager& saves = SaveManager::Instance();
  saves.AddSavePoint("Door", "");
  press(3, "rewindButton");
  game.Run(4);
  EXPECT_EQ(saves.NumRewoundSavePoints(), 1);
  press(3, "forwardButton");
  game.Run(4);
  EXPECT_EQ(saves.NumSavePoints(), 2);
  press(3, "restartButton");
  game.Run(8);
  EXPECT_EQ(Scenes::ActiveName(), "Story155");
  EXPECT_EQ(saves.NumSavePoints(), 1) << "the chapter begins anew";
  press(2, "adBreak");
  game.Back();
  game.Run(0.5);
  for (int taps = 0; taps < 2; ++taps) {
    Finger::Tap(Screen::Size() / 2);
    game.Run(0.2);
  }
  EXPECT_TRUE(StoryBudManager::isAdPopupShown);
}

TEST_F(DeveloperToolsTest, PricesAreCountedChapterByChapter) {
  Launch(true);
  Place{155}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(1);
  ItemCostInfo prices;
  prices.GenerateData(*Scenes::FindNode("levels", Hidden::Too), 155);
  std::string once = prices.GetItemDataString();
  prices.GenerateData(*Scenes::FindNode("levels", Hidden::Too), 155);
  std::string report = prices.GetItemDataString();
  EXPECT_TRUE(report.starts_with("155\nHair,")) << report;
  EXPECT_NE(report.find("\nDialogue,"), std::string::npos);
  EXPECT_EQ(report, once) << "counted anew, not added";
}

TEST(DynamicTestValues, OptionsCountFromOne) {
  for (auto [option, price] : {std::pair{0, 0}, {1, 50}, {2, 100}, {3, 0}}) {
    EXPECT_EQ(DynamicTestValues::GetDressUnlockValue(option), price) << option;
  }
}

TEST(FPSCounter, ShowsWholeFramesUpTo99) {
  for (auto [seconds, shown] : {std::pair{1 / 144.f, 99}, {1 / 60.f, 60}, {0.02f, 50}, {2.f, 0}})
    EXPECT_EQ(FPSCounter::Rate(seconds), shown);
}
