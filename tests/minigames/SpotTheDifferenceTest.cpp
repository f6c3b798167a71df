#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "minigames/objects/LosePopup.h"
#include "minigames/objects/ObjectGamePopup.h"
#include "rewards/RewardGameTest.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

class SpotTheDifferenceTest : public RewardGameTest {
 protected:
  void Open() {
    RewardsPopup::Open("home");
    game.Tap("Spot the difference");
    game.RunUntil([] { return Scenes::Find<ObjectUIManager>() != nullptr; }, 20, "the game");
    game.Run(0.5);
    if (Contains(Game::Texts(), "How to play")) game.Tap("Let's play");
    game.Run(0.5);
  }
  static std::vector<STDImage*> Pictures() {
    return Scenes::Find<ObjectUIManager>()->node->AllBelow<STDImage>();
  }
  // From 0; in either picture.
  void Find(int first, int last) {
    for (int id = first; id < last; ++id) {
      Finger::Tap(Pictures()[size_t(id % 2)]->GetSpot(id));
      game.Run(0.1);
    }
  }
  // Where the two pictures are the same.
  static void TapBeside() { Finger::Tap(Finger::On(Pictures()[0]->node) + Vec2{-400, 230}); }
  void Miss(int times) {
    for (int i = 0; i < times; ++i) {
      TapBeside();
      game.Run(1.3);
    }
  }
  static bool IsResultOpen() { return Scenes::Find<LosePopup>() != nullptr; }
  void WaitForResult() {
    game.RunUntil(IsResultOpen, 5, "the result");
    game.Run(1);
  }
  static int Found() { return Scenes::Find<ObjectUIManager>()->Play().found; }
  static int Lives() { return Scenes::Find<ObjectUIManager>()->Play().lives; }
};

// The last three are downloaded. On every screen both pictures show all that differs.
TEST_F(SpotTheDifferenceTest, EveryLevelCanBeSolved) {
  AssetBundleManager& levels = AssetBundleManager::SpotTheDifference();
  ASSERT_EQ(levels.TotalLevels(), 6);
  for (int level = 0; level < levels.TotalLevels(); ++level) {
    SCOPED_TRACE(level + 1);
    game.SetScreen(level % 3 == 0 ? Vec2{1080, 1920} : level % 3 == 1 ? Vec2{720, 1600} : Vec2{1536, 2048});
    int coins = StoreConstants::totalCoins;
    G::MinigameSTDCurrentLevel = level;
    Open();
    for (STDImage* picture : Pictures()) {
      Rect seen = picture->node->FindBelow("window")->WorldRect();
      for (int id = 0; id < 10; ++id) EXPECT_TRUE(seen.Contains(Finger::On(picture->GetSpot(id)))) << id;
    }
    for (int id = 0; id < 10; ++id) {
      Find(id, id + 1);
      EXPECT_EQ(Found(), id + 1);
    }
    EXPECT_EQ(Lives(), 3);
    WaitForResult();
    EXPECT_EQ(StoreConstants::totalCoins - coins, 100);
    EXPECT_EQ(G::MinigameSTDCurrentLevel, (level + 1) % 6);
    game.Back();
    game.Run(1);
  }
}

// A table: moment by way out. A level that was decided is paid, and the next one waits.
TEST_F(SpotTheDifferenceTest, ALevelIsPaidOnceWhicheverWayItEnds) {
  auto lose = [this](int found) {
    Find(0, found);
    Miss(3);
  };
  auto buyLife = [this] {
    game.Tap("One more life");
    game.WatchAd();
    game.Run(1);
  };
  const struct {
    const char* name;
    std::function<void()> reach;
    int coins, level;
  } moments[] = {{"four are found", [&] { Find(0, 4); }, 0, 0},
                 {"lost with nothing", [&] { lose(0); }, 0, 0},
                 {"just lost",
                  [&] {
                    Find(0, 4);
                    Miss(2);
                    TapBeside();
                  },
                  40, 1},
                 {"the loss is shown",
                  [&] {
                    lose(4);
                    WaitForResult();
                  },
                  40, 1},
                 {"a life was bought, and one more found",
                  [&] {
                    lose(4);
                    WaitForResult();
                    buyLife();
                    Find(4, 5);
                  },
                  40, 1},
                 {"lost again after it",
                  [&] {
                    lose(4);
                    WaitForResult();
                    buyLife();
                    Find(4, 6);
                    Miss(1);
                    WaitForResult();
                    game.Tap("Collect");
                  },
                  60, 1},
                 {"just won", [&] { Find(0, 10); }, 100, 1},
                 {"it is doubled, and flies",
                  [&] {
                    Find(0, 10);
                    WaitForResult();
                    game.Tap("Double it");
                    game.WatchAd();
                  },
                  200, 1},
                 {"the next level has begun",
                  [&] {
                    Find(0, 10);
                    WaitForResult();
                    game.Tap("Collect");
                    game.Run(2);
                    game.Tap("Next");
                    PassAd();
                    game.RunUntil([] { return !IsResultOpen(); }, 10, "the next level");
                    Find(0, 2);
                  },
                  100, 1}};
  const std::pair<const char*, std::function<void()>> exits[] = {
      {"close button", [this] { game.Tap("close"); }},
      {"back key", [this] { game.Back(); }},
      {"another scene", [] { Scenes::Load("_StoriesSelection"); }},
      {"killed", [] {}}};
  for (const auto& moment : moments) {
    for (const auto& [exit, leave] : exits) {
      SCOPED_TRACE(std::string(moment.name) + ", " + exit);
      G::MinigameSTDCurrentLevel = 0;
      int before = StoreConstants::totalCoins;
      Open();
      moment.reach();
      if (std::string(exit) != "killed") {
        // While a result is on its way, or its coins fly, the way out waits.
        for (int i = 0; i < 5 && Scenes::Find<ObjectGamePopup>(); ++i) {
          leave();
          Quit();
        }
        EXPECT_EQ(Scenes::Find<ObjectGamePopup>(), nullptr);
      }
      EXPECT_EQ(StoreConstants::totalCoins - before, moment.coins);
      Kill();
      EXPECT_EQ(StoreConstants::totalCoins - before, moment.coins);
      EXPECT_EQ(G::MinigameSTDCurrentLevel, moment.level);
    }
  }
}

TEST_F(SpotTheDifferenceTest, HintsSkipsAndLives) {
  Open();
  auto hinted = [] { return Pictures()[0]->GetList(STDSpot::STATE::HINT); };
  // Two taps in a hurry cost one life; what was found costs none.
  Miss(1);
  TapBeside();
  TapBeside();
  game.Run(1.3);
  EXPECT_EQ(Lives(), 1);
  Find(0, 1);
  Find(0, 1);
  EXPECT_EQ(Lives(), 1);
  EXPECT_EQ(Found(), 1);

  game.Tap("hint");
  ASSERT_EQ(hinted().size(), 1u);
  Find(hinted()[0], hinted()[0] + 1);
  EXPECT_EQ(Found(), 2);
  game.Tap("hint");
  game.WatchAd();
  EXPECT_EQ(hinted().size(), 1u);

  // The first tap explains, the second skips, from then on it takes a video. Each level begins anew.
  game.Tap("skip");
  game.Run(0.5);
  game.Tap("Let's play");
  game.Run(0.5);
  EXPECT_EQ(G::MinigameSTDCurrentLevel, 0);
  game.Tap("skip");
  game.Run(1);
  EXPECT_EQ(G::MinigameSTDCurrentLevel, 1);
  EXPECT_EQ(Found(), 0);
  EXPECT_EQ(Lives(), 3);
  game.Tap("skip");
  game.WatchAd();
  game.Run(1);
  EXPECT_EQ(G::MinigameSTDCurrentLevel, 2);

  // Once it is decided nothing else can be done.
  Find(0, 10);
  game.Tap("skip");
  game.Tap("hint");
  TapBeside();
  WaitForResult();
  EXPECT_EQ(Lives(), 3);
  EXPECT_EQ(G::MinigameSTDCurrentLevel, 3);
}

TEST_F(SpotTheDifferenceTest, WithoutNetworkTheBannerSaysSo) {
  game.SetNetwork(false);
  RewardsPopup::Open("home");
  game.Tap("Spot the difference");
  game.Run(3);
  EXPECT_EQ(Game::OpenPopups(), (std::vector<std::string>{"RewardsPopup", "OkayEmoticonPopup"}));
}
