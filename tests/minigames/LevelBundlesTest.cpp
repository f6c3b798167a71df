#include <gtest/gtest.h>

#include "Game.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/files/BundleCache.h"
#include "minigames/levels/DownloadProgressPopup.h"

using namespace engine;
using namespace vym;

namespace {
struct LevelBundlesTest : testing::Test {
  LevelBundlesTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
  }
  struct Waiting : Component {
    std::vector<std::string> told;
    Level level;
    void Came(Level arrived) { level = arrived; }
  };
  // What somebody who waits is told, progress only once.
  std::string Load(AssetBundleManager& levels, int index, double seconds) {
    auto* waiting = Node::Create("waiting")->Add<Waiting>();
    auto tell = [waiting](const char* what) {
      return [waiting, what] {
        if (waiting->told.empty() || waiting->told.back() != what) waiting->told.push_back(what);
      };
    };
    levels.LoadLevelDataFromBundle(index, {.OnShow = {waiting, tell("show")},
                                           .OnProgress = {waiting, tell("progress")},
                                           .OnSuccess = {waiting, tell("success")},
                                           .OnFinal = {waiting, tell("final")},
                                           .OnFail = {waiting, tell("fail")}});
    game.Run(seconds);
    return fmt::format("{}", fmt::join(waiting->told, " "));
  }
  Game game;
};
}  // namespace

TEST_F(LevelBundlesTest, EveryLevelComesAndNothingInItLiesOnAnother) {
  struct {
    AssetBundleManager& levels;
    int total;
  } games[] = {{AssetBundleManager::HiddenObjects(), 10},
               {AssetBundleManager::OddManOut(), 10},
               {AssetBundleManager::SpotTheDifference(), 6}};
  for (auto& [levels, total] : games) {
    ASSERT_EQ(levels.TotalLevels(), total);
    EXPECT_EQ(levels.After(total - 1), 0);
    for (int index = 0; index < total; ++index) {
      SCOPED_TRACE(levels.BundleName(index));
      bool isHere = levels.IsHere(index);  // it ships, or was fetched meanwhile
      EXPECT_TRUE(isHere || index >= 3);
      EXPECT_EQ(Load(levels, index, 0.7), isHere ? "final" : "show progress success");
      auto* waiting = Node::Create("player")->Add<Waiting>();
      levels.LoadLevelDataFromBundle(index, {.OnFinal = {waiting, &Waiting::Came}});
      ASSERT_TRUE(waiting->level);
      std::vector<Rect> places;
      for (const auto& item : waiting->level->items)
        places.push_back({item.position - item.spot / 2, item.spot});
      for (Vec2 place : waiting->level->diffPositions) places.push_back({place - Vec2{40, 40}, {80, 80}});
      for (size_t a = 0; a < places.size(); ++a) {
        for (size_t b = 0; b < a; ++b) EXPECT_FALSE(places[a].Overlaps(places[b])) << a << " and " << b;
      }
    }
  }
}

TEST_F(LevelBundlesTest, WithoutNetworkThreeTriesFailAndTheNextOneBringsIt) {
  auto& levels = AssetBundleManager::HiddenObjects();
  game.SetNetwork(false);
  EXPECT_EQ(Load(levels, 1, 1), "final");
  EXPECT_EQ(Load(levels, 5, 6.2), "show fail");
  game.SetNetwork(true);
  game.Run(0.1);
  EXPECT_EQ(Load(levels, 5, 1), "show progress success");
  game.SetNetwork(false);
  EXPECT_EQ(Load(levels, 5, 1), "final");
  EXPECT_EQ(Load(levels, 99, 0), "fail");
}

TEST_F(LevelBundlesTest, ThePlayerIsToldTriesAgainOrLeaves) {
  auto* player = Node::Create("player")->Add<Waiting>();
  auto load = [&](int index) {
    DownloadProgressPopup::Load(AssetBundleManager::SpotTheDifference(), index, {player, &Waiting::Came});
  };
  auto isOpen = [] { return Contains(Game::OpenPopups(), std::string("DownloadProgressPopup")); };
  load(0);
  EXPECT_TRUE(player->level);
  EXPECT_FALSE(isOpen());

  game.SetNetwork(false);
  load(4);
  game.Run(7);
  EXPECT_TRUE(Contains(Game::Texts(), std::string("Download Failed")));
  game.SetNetwork(true);
  game.Tap("Try again");
  game.Run(1);
  EXPECT_EQ(player->level->levelId, 5);
  EXPECT_FALSE(isOpen());

  Settings::Set("server.rate", "100000");
  load(3);
  game.Run(1);
  EXPECT_TRUE(Contains(Game::Texts(), std::string("Downloading")));
  game.Back();
  game.Run(30);
  EXPECT_EQ(player->level->levelId, 5);
  EXPECT_FALSE(isOpen());
}

// Soon after the start, by itself; also after a network that was gone.
TEST_F(LevelBundlesTest, TheBackgroundBringsAllLevels) {
  game.SetNetwork(false);
  game.Run(25);
  EXPECT_FALSE(AssetBundleManager::SpotTheDifference().IsHere(5));
  game.SetNetwork(true);
  game.Run(40);
  for (AssetBundleManager* levels : {&AssetBundleManager::HiddenObjects(), &AssetBundleManager::OddManOut(),
                                     &AssetBundleManager::SpotTheDifference()}) {
    for (int index = 0; index < levels->TotalLevels(); ++index) EXPECT_TRUE(levels->IsHere(index));
  }
}
