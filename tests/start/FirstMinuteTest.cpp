/*
 * Follows a player from the launch over the title to the home screen, with the real scenes and a
 * simulated clock. Each test starts from a fresh launch made by the fixture and goes on with taps,
 * Back and waiting; Relaunch adds further launches some days later. What is checked is the active
 * scene, the open popups, the texts on screen and the analytics events.
 */
#include <gtest/gtest.h>

#include "Game.h"
#include "Told.h"
#include "engine/app/App.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "services/Analytics.h"
#include "services/Links.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;
using services::Analytics;

// From the start to the home screen.
class FirstMinuteTest : public testing::Test {
 protected:
  FirstMinuteTest() { Relaunch(); }

  void Relaunch(double daysLater = 0) {
    game.StayAway(daysLater);
    game.Launch();
  }
  Game game;
};

TEST_F(FirstMinuteTest, TheFirstLaunchWaitsForThePlayerAndTheNextGoesOnByItself) {
  // WaitFor returns the seconds it took, so this checks the duration as well as the arrival.
  EXPECT_NEAR(game.WaitFor("IntroScreen"), 3, 0.2);
  game.Run(10);
  EXPECT_EQ(Scenes::ActiveName(), "IntroScreen");
  // On the very first title Back opens no question about leaving, unlike on the later ones.
  game.Back();
  EXPECT_EQ(Game::OpenPopups().size(), 0u);
  game.Tap("play");
  game.WaitFor("_StoriesSelection", 1);
  EXPECT_EQ(Told("users", {"type", "new_user"}), 1);

  Relaunch(1);
  game.WaitFor("IntroScreen");
  // Nobody taps this time: a returning player is taken home after about five seconds.
  EXPECT_NEAR(game.WaitFor("_StoriesSelection"), 5, 0.2);
  EXPECT_EQ(Told("users", {"type", "returning_user"}), 1);
  EXPECT_EQ(GameConstants::sessionCount, 2);
  auto days = [] {
    for (auto& [name, value] : *Analytics::userProperties) {
      if (name == "consec_days_played") return value;
    }
    return std::string();
  };
  // One day away continues the row, to 2 and then 3; three days away start it again at 1.
  EXPECT_EQ(days(), "2");
  Relaunch(1);
  game.WaitFor("IntroScreen");
  EXPECT_EQ(days(), "3");
  Relaunch(3);
  game.WaitFor("IntroScreen");
  EXPECT_EQ(days(), "1");
}

TEST_F(FirstMinuteTest, BackFromHomeAsksBeforeItEndsTheGame) {
  game.GoHome();
  game.Back();
  game.WaitFor("IntroScreen", 1);
  game.Back();
  ASSERT_EQ(Game::OpenPopups().size(), 1u);
  game.Run(10);
  EXPECT_EQ(Scenes::ActiveName(), "IntroScreen");
  game.Back();
  EXPECT_EQ(Game::OpenPopups().size(), 0u);
  EXPECT_EQ(Told("exit_game_popup", {"button_name", "back"}), 1);
  // The ten seconds under the open question have not used up the wait for home, which goes on once
  // it is closed.
  EXPECT_NEAR(game.WaitFor("_StoriesSelection"), 2.7, 0.2);
  game.Back();
  game.Back();
  game.Tap("yes");
  EXPECT_TRUE(App::QuitAsked());
}

TEST_F(FirstMinuteTest, WithoutNetworkTheWayHomeWaitsForIt) {
  game.WaitFor("IntroScreen");
  game.SetNetwork(false);
  game.Tap("terms");
  EXPECT_EQ(Game::OpenPopups().size(), 1u);
  // The tap on the terms has brought up a popup instead of a web page.
  EXPECT_TRUE(services::Links::opened->empty());
  game.Back();
  game.Tap("play");
  EXPECT_EQ(Game::OpenPopups().size(), 1u);
  game.Tap("okay");
  game.Run(10.2);
  EXPECT_TRUE(Scenes::FindNode("homePanel"));
  game.Back();
  EXPECT_TRUE(Scenes::FindNode("connectingPanel"));
  game.SetNetwork(true);
  // No further tap is needed; the way home that was begun goes on as soon as the network is back.
  game.WaitFor("_StoriesSelection", 1.5);
  EXPECT_EQ(Game::OpenPopups().size(), 0u);
}

TEST_F(FirstMinuteTest, AnUpdateIsThankedForOnce) {
  game.WaitFor("IntroScreen");
  int coins = StoreConstants::totalCoins;
  // Both older versions bring 50 coins, while a text that is no version and a version ahead of the
  // game bring nothing.
  for (auto [last, reward] : {std::pair{"0.9.0", 50}, {"0.10.0", 50}, {"no version", 0}, {"99.0", 0}}) {
    In(Store::Device).SetString("update_reward", last);
    Scenes::Load("IntroScreen");
    game.Run(0.1);
    // The second load must not pay again; the check after it covers both.
    Scenes::Load("IntroScreen");
    game.Run(0.1);
    EXPECT_EQ(StoreConstants::totalCoins - coins, reward) << last;
    coins = StoreConstants::totalCoins;
  }
  In(Store::Device).SetString("update_reward", "0.9.0");
  Scenes::Load("IntroScreen");
  game.Run(0.1);
  // Saves while the thanks are still on the title. After the relaunch the gain has to be 50,
  // neither lost nor paid twice.
  GameData::Save(false);
  Relaunch();  // closed on the title
  game.WaitFor("IntroScreen");
  EXPECT_EQ(StoreConstants::totalCoins - coins, 50);
}

TEST_F(FirstMinuteTest, AChangeOfLanguageLeavesNothingOfTheFormerOne) {
  game.WaitFor("IntroScreen");
  for (const char* scene : {"IntroScreen", "_StoriesSelection"}) {
    GameConstants::ChangeLanguage("English");
    Scenes::Load(scene);
    game.Run(0.2);
    std::vector<std::string> english = Game::Texts();
    // An almost empty screen would pass the comparison below without showing anything.
    ASSERT_GE(english.size(), 4u);
    for (const char* language : {"German", "Arabic", "Thai", "Korean"}) {
      // The scene stays open here, so texts already on screen have to change too.
      game.SetLanguage(language);
      game.Run(0.1);
      for (const std::string& text : Game::Texts()) {
        // True for texts of digits alone, which look the same in several languages.
        bool isNumber = text.find_first_not_of("0123456789") == text.npos;
        if (isNumber || text == "Drama" || text == "Chat") continue;  // in German, too
        EXPECT_EQ(std::ranges::count(english, text), 0) << language << ": " << text;
      }
    }
  }
}

TEST_F(FirstMinuteTest, AStoryThatSpeaksOnlyEnglishTakesHomeWithIt) {
  game.GoHome();
  std::vector<std::string> english = Game::Texts();
  game.SetLanguage("French");
  game.Tap("Story155");
  game.Tap("Oui");
  game.Back();
  EXPECT_EQ(Game::OpenPopups().size(), 0u);
  // Compares all texts in order, so a single one left in French would fail.
  EXPECT_EQ(Game::Texts(), english);
}
