#include <gtest/gtest.h>

#include "core/GameConstants.h"
#include "core/StoreConstants.h"
#include "engine/Clock.h"
#include "engine/Finger.h"
#include "engine/Label.h"
#include "engine/Random.h"
#include "engine/TestApp.h"
#include "services/Analytics.h"
#include "services/Links.h"
#include "services/Network.h"
#include "ui/PopupManager.h"
#include "ui/TextLocalization.h"

using namespace engine;
using namespace vym;
using services::Analytics;
using services::Network;

// The shipped game, from its start to the home screen.
class FirstMinuteTest : public testing::Test {
 protected:
  FirstMinuteTest() { Relaunch(); }

  void Relaunch(int64_t daysLater = 0) {
    app.End();
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    app.Launch();
    Clock::SetWall(Clock::WallMilliseconds() + daysLater * 86400000);
    Scenes::Load("_Preloader");
  }
  // Seconds until the scene is there.
  double WaitFor(const std::string& scene, double longest = 20) {
    double waited = 0;
    while (Scenes::ActiveName() != scene && waited < longest) {
      app.Frames();
      waited += 1 / 60.0;
    }
    EXPECT_EQ(Scenes::ActiveName(), scene);
    return waited;
  }
  void Tap(const char* name) {
    app.Run(0.1);
    Node* node = Scenes::FindNode(name);
    ASSERT_TRUE(node) << name;
    Finger::Tap(node);
    app.Run(0.3);
  }
  void Back() {
    Input::BackKey();
    app.Run(0.3);
  }
  static size_t OpenPopups() { return PopupManager::Instance().Popups.size(); }
  static int Told(const std::string& event, const std::string& name, const std::string& value) {
    return int(std::ranges::count_if(*Analytics::events, [&](const auto& told) {
      return told.name == event &&
             std::ranges::count(told.parameters, services::AnalyticsParameter{name, value});
    }));
  }
  static std::vector<std::string> Texts() {
    std::vector<std::string> texts;
    for (Label* label : Scenes::FindAll<Label>()) {
      if (!label->Text().empty()) texts.push_back(label->Text());
    }
    return texts;
  }

  TestApp app;
};

TEST_F(FirstMinuteTest, TheFirstLaunchWaitsForThePlayerAndTheNextGoesOnByItself) {
  EXPECT_NEAR(WaitFor("IntroScreen"), 3, 0.2);
  app.Run(10);
  EXPECT_EQ(Scenes::ActiveName(), "IntroScreen");
  Back();
  EXPECT_EQ(OpenPopups(), 0u);
  Tap("play");
  WaitFor("_StoriesSelection", 1);
  EXPECT_EQ(Told("users", "type", "new_user"), 1);

  Relaunch(1);
  WaitFor("IntroScreen");
  EXPECT_NEAR(WaitFor("_StoriesSelection"), 5, 0.2);
  EXPECT_EQ(Told("users", "type", "returning_user"), 1);
  EXPECT_EQ(GameConstants::sessionCount, 2);
  auto days = [] {
    for (auto& [name, value] : *Analytics::userProperties) {
      if (name == "consec_days_played") return value;
    }
    return std::string();
  };
  EXPECT_EQ(days(), "2");
  Relaunch(2);
  WaitFor("IntroScreen");
  EXPECT_EQ(days(), "3");
  Relaunch(5);
  WaitFor("IntroScreen");
  EXPECT_EQ(days(), "1");
}

TEST_F(FirstMinuteTest, BackFromHomeAsksBeforeItEndsTheGame) {
  WaitFor("IntroScreen");
  Tap("play");
  WaitFor("_StoriesSelection");
  Back();
  WaitFor("IntroScreen", 1);
  Back();
  ASSERT_EQ(OpenPopups(), 1u);
  app.Run(10);
  EXPECT_EQ(Scenes::ActiveName(), "IntroScreen");
  Back();
  EXPECT_EQ(OpenPopups(), 0u);
  EXPECT_EQ(Told("exit_game_popup", "button_name", "back"), 1);
  EXPECT_NEAR(WaitFor("_StoriesSelection"), 2.7, 0.2);
  Back();
  Back();
  Tap("yes");
  EXPECT_TRUE(App::QuitAsked());
}

TEST_F(FirstMinuteTest, WithoutNetworkTheWayHomeWaitsForIt) {
  WaitFor("IntroScreen");
  Network::SetReachable(false);
  Tap("terms");
  EXPECT_EQ(OpenPopups(), 1u);
  EXPECT_TRUE(services::Links::opened->empty());
  Back();
  Tap("play");
  EXPECT_EQ(OpenPopups(), 1u);
  Tap("okay");
  app.Run(10.2);
  EXPECT_TRUE(Scenes::FindNode("homePanel"));
  Back();
  EXPECT_TRUE(Scenes::FindNode("connectingPanel"));
  Network::SetReachable(true);
  WaitFor("_StoriesSelection", 1.5);
  EXPECT_EQ(OpenPopups(), 0u);
}

TEST_F(FirstMinuteTest, AnUpdateIsThankedForOnce) {
  WaitFor("IntroScreen");
  int coins = StoreConstants::totalCoins;
  for (auto [last, reward] : {std::pair{"0.9.0", 50}, {"0.10.0", 50}, {"no version", 0}, {"99.0", 0}}) {
    In(Store::Device).SetString("update_reward", last);
    Scenes::Load("IntroScreen");
    app.Run(0.1);
    Scenes::Load("IntroScreen");
    app.Run(0.1);
    EXPECT_EQ(StoreConstants::totalCoins - coins, reward) << last;
    coins = StoreConstants::totalCoins;
  }
}

TEST_F(FirstMinuteTest, AChangeOfLanguageLeavesNothingOfTheFormerOne) {
  WaitFor("IntroScreen");
  std::vector<std::string> english = Texts();
  ASSERT_GE(english.size(), 4u);
  for (const char* language : {"German", "Arabic", "Thai", "Korean"}) {
    GameConstants::ChangeLanguage(language);
    Scenes::Load("IntroScreen");
    app.Run(0.2);
    for (const std::string& text : Texts()) {
      EXPECT_EQ(std::ranges::count(english, text), 0) << language << ": " << text;
    }
  }
}

// Whoever taps anywhere and presses back at any moment always finds a way on.
TEST_F(FirstMinuteTest, RandomTapsLeaveNothingBehind) {
  const char* seeds = std::getenv("SEEDS");  // tools/soak asks for more
  for (int seed = 1, last = seeds ? std::atoi(seeds) : 1; seed <= last; ++seed) {
    SCOPED_TRACE(seed);
    Random::Seed(uint64_t(seed));
    for (int i = 0; i < 1000; ++i) {
      if (Random::Range(0, 4) == 0) {
        Input::BackKey();
      } else {
        Finger::Tap(Screen::Size() * Vec2{Random::Value(), Random::Value()});
      }
      if (Random::Range(0, 20) == 0) Network::SetReachable(!Network::Reachable());
      app.Frames(Random::Range(1, 10));
      if (App::QuitAsked()) Relaunch();
      EXPECT_LE(OpenPopups(), 2u);
    }
    for (const auto& line : Log::Recent()) EXPECT_NE(line.level, Log::Level::Error) << line.text;
    Network::SetReachable(true);
    for (int i = 0; i < 5 && (OpenPopups() > 0 || Scenes::ActiveName() != "_StoriesSelection"); ++i) {
      if (OpenPopups() > 0) Back();
      app.Run(6);
      if (Scenes::FindNode("play")) Tap("play");
    }
    EXPECT_EQ(Scenes::ActiveName(), "_StoriesSelection");
    EXPECT_EQ(OpenPopups(), 0u);
  }
}
