#include <set>

#include "ads/DynamicAdData.h"
#include "analytics/EventContext.h"
#include "economy/wallet/CurrencyCounter.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "minigames/objects/GridController.h"
#include "minigames/objects/LosePopup.h"
#include "minigames/objects/ObjectGamePopup.h"
#include "rewards/RewardGameTest.h"
#include "ui/MathUtil.h"

using namespace engine;
using namespace vym;

class ObjectGamesTest : public RewardGameTest {
 protected:
  static constexpr Type hidden = Type::HIDDEN_OBJECTS, odd = Type::ODD_MAN_OUT,
                        differences = Type::SPOT_THE_DIFFERENCE;

  void TapBanner(Type type) {
    RewardsPopup::Open("home");
    game.Run(0.5);
    Scenes::Find<RewardsPopup>()->node->GetBelow<ScrollView>()->SetVerticalPosition(0);
    game.Tap(RewardGame::Of(type)->Name());
  }
  void Open(Type type) {
    TapBanner(type);
    game.RunUntil([] { return Scenes::Find<ObjectUIManager>() != nullptr; }, 20, "the game");
    for (game.Run(0.5); Contains(Game::Texts(), "How to play"); game.Run(0.5)) game.Tap("Let’s play");
  }
  static std::vector<STDImage*> Pictures() {
    return Scenes::Find<ObjectUIManager>()->node->AllBelow<STDImage>();
  }
  // From 0; in any of the pictures.
  void Find(int first, int last) {
    for (int id = first; id < last; ++id) {
      Finger::Tap(Pictures()[size_t(id) % Pictures().size()]->GetSpot(id));
      game.Run(0.1);
    }
  }
  // Near the picture's upper left corner there is nothing to find.
  static void TapBeside() {
    Rect seen = Pictures()[0]->node->FindBelow("window")->WorldRect();
    Finger::Tap(Vec2{seen.min.x, seen.Max().y} + Vec2{12, -12});
  }
  void Miss(int times) {
    for (int i = 0; i < times; ++i) {
      TapBeside();
      game.Run(1.3);
    }
  }
  void Lose(int found) {
    Find(0, found);
    Miss(Lives());
    WaitForResult();
  }
  void Win() {
    Find(0, Scenes::Find<ObjectUIManager>()->TotalCount());
    WaitForResult();
  }
  void Watch(const std::string& button) {
    game.Tap(button);
    game.WatchAd();
    game.Run(1);
  }
  static bool IsResultOpen() { return Scenes::Find<LosePopup>() != nullptr; }
  void WaitForResult() {
    game.RunUntil(IsResultOpen, 5, "the result");
    game.Run(1);
  }
  static int Found() { return Scenes::Find<ObjectUIManager>()->Play().found; }
  static int Lives() { return Scenes::Find<ObjectUIManager>()->Play().lives; }
  static const Synced<int>& Level(Type type) { return ObjectGame::Of(type).currentLevel; }

  // A table: moment by way out. A level that was decided is paid, and the next one waits.
  struct LevelMoment {
    const char* name;
    std::function<void()> reach;
    int coins, diamonds, level;
  };
  void LeaveLevelAtEach(Type type, const std::vector<LevelMoment>& moments) {
    const std::pair<const char*, std::function<void()>> exits[] = {
        {"close button", [this] { game.Tap("close"); }},
        {"back key", [this] { game.Back(); }},
        {"another scene", [] { Scenes::Load("_StoriesSelection"); }},
        {"killed", [] {}}};
    for (const LevelMoment& moment : moments) {
      for (const auto& [exit, leave] : exits) {
        SCOPED_TRACE(fmt::format("{}, {}", moment.name, exit));
        Level(type) = 0;
        int coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
        Open(type);
        moment.reach();
        if (std::string(exit) != "killed") {
          // While a result is on its way, or its coins fly, the way out waits.
          for (int i = 0; i < 5 && Scenes::Find<ObjectGamePopup>(); ++i) {
            leave();
            Quit();
          }
          EXPECT_EQ(Scenes::Find<ObjectGamePopup>(), nullptr);
          EXPECT_EQ(StoreConstants::totalCoins - coins, moment.coins);
        }
        Kill();
        EXPECT_EQ(StoreConstants::totalCoins - coins, moment.coins);
        EXPECT_EQ(StoreConstants::totalDiamonds - diamonds, moment.diamonds);
        EXPECT_EQ(Level(type), moment.level);
      }
    }
  }
};

// Each has its own time between two ads, longer than the hub around it.
TEST_F(ObjectGamesTest, AdsKnowWhichGameIsPlayed) {
  const DynamicAdData ads{.GeneralTimers = {.omoTimer = 62, .stdTimer = 63, .hiddenTimer = 61}};
  const std::tuple<Type, const char*, int> games[] = {
      {hidden, "hiddenobjects", 61}, {odd, "oddmanout", 62}, {differences, "spot_the_difference", 63}};
  for (const auto& [type, name, seconds] : games) {
    Open(type);
    EXPECT_EQ(EventContext::GetMiniGameType(), name);
    EXPECT_EQ(ads.IntervalFor("_StoriesSelection").seconds, seconds) << name;
    game.Back();
    Quit();
    game.Back();
    game.Run(1);
  }
}

// Those that are not shipped are downloaded. On every screen the pictures show all that is to be found.
TEST_F(ObjectGamesTest, EveryLevelCanBeSolved) {
  const struct {
    Type type;
    int levels, coins, diamonds;
  } games[] = {{hidden, 10, 100, 1}, {odd, 10, 50, 0}, {differences, 6, 100, 0}};
  const Vec2 screens[] = {{1080, 1920}, {720, 1600}, {1536, 2048}};
  for (const auto& each : games) {
    ASSERT_EQ(ObjectGame::Of(each.type).levels().TotalLevels(), each.levels);
    for (int level = 0; level < each.levels; ++level) {
      SCOPED_TRACE(fmt::format("{} {}", RewardGame::Of(each.type)->Name(), level + 1));
      game.SetScreen(screens[level % 3]);
      int coins = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
      Level(each.type) = level;
      Open(each.type);
      int count = Scenes::Find<ObjectUIManager>()->TotalCount();
      for (STDImage* picture : Pictures()) {
        Rect seen = picture->node->FindBelow("window")->WorldRect();
        for (int id = 0; id < count; ++id) EXPECT_TRUE(seen.Contains(Finger::On(picture->GetSpot(id)))) << id;
      }
      for (int id = 0; id < count; ++id) {
        Find(id, id + 1);
        EXPECT_EQ(Found(), id + 1);
      }
      EXPECT_EQ(Lives(), 3);
      WaitForResult();
      EXPECT_EQ(StoreConstants::totalCoins - coins, each.coins);
      EXPECT_EQ(StoreConstants::totalDiamonds - diamonds, each.diamonds);
      EXPECT_EQ(Level(each.type), (level + 1) % each.levels);
      while (Scenes::Find<ObjectGamePopup>()) {
        game.Back();
        Quit();
      }
    }
  }
}

TEST_F(ObjectGamesTest, ALevelOfDifferencesIsPaidOnceWhicheverWayItEnds) {
  LeaveLevelAtEach(differences, {{"four are found", [&] { Find(0, 4); }, 0, 0, 0},
                                 {"lost with nothing", [&] { Miss(3); }, 0, 0, 0},
                                 {"just lost",
                                  [&] {
                                    Find(0, 4);
                                    Miss(2);
                                    TapBeside();
                                  },
                                  40, 0, 1},
                                 {"the loss is shown", [&] { Lose(4); }, 40, 0, 1},
                                 {"a life was bought, and one more found",
                                  [&] {
                                    Lose(4);
                                    Watch("One more life");
                                    Find(4, 5);
                                  },
                                  40, 0, 1},
                                 {"lost again after it",
                                  [&] {
                                    Lose(4);
                                    Watch("One more life");
                                    Find(4, 6);
                                    Miss(1);
                                    WaitForResult();
                                    game.Tap("Collect");
                                  },
                                  60, 0, 1},
                                 {"just won", [&] { Find(0, 10); }, 100, 0, 1},
                                 {"it is doubled, and flies",
                                  [&] {
                                    Win();
                                    game.Tap("Double it");
                                    game.WatchAd();
                                  },
                                  200, 0, 1},
                                 {"the next level has begun",
                                  [&] {
                                    Win();
                                    game.Tap("Collect");
                                    game.Run(2);
                                    game.Tap("Next");
                                    PassAd();
                                    game.RunUntil([] { return !IsResultOpen(); }, 10, "the next level");
                                    Find(0, 2);
                                  },
                                  100, 0, 1}});
}

// Who closes their results sees first what was won. Nine finds bring a diamond, too.
TEST_F(ObjectGamesTest, ALevelOfTheOthersIsPaidOnceWhicheverWayItEnds) {
  LeaveLevelAtEach(hidden, {{"nine are found", [&] { Find(0, 9); }, 0, 0, 0},
                            {"the last one is on its way to the tray", [&] { Find(0, 10); }, 100, 1, 1},
                            {"lost with eight", [&] { Lose(8); }, 80, 0, 1},
                            {"lost with nine, doubled",
                             [&] {
                               Lose(9);
                               Watch("Double it");
                             },
                             180, 2, 1}});
  LeaveLevelAtEach(odd, {{"lost, and begun again",
                          [&] {
                            Lose(0);
                            game.Tap("Start again");
                            PassAd();
                          },
                          0, 0, 0},
                         {"won with a life that was bought",
                          [&] {
                            Lose(0);
                            Watch("One more life");
                            Win();
                          },
                          50, 0, 1}});
}

TEST_F(ObjectGamesTest, HintsSkipsAndLives) {
  Level(differences) = 77;  // of a version with more levels: it begins anew
  Open(differences);
  EXPECT_EQ(Scenes::Find<ObjectUIManager>()->Play().level, 0);
  Level(differences) = 0;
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
  Watch("hint");
  EXPECT_EQ(hinted().size(), 1u);

  // The first tap explains, the second skips, from then on it takes a video. Each level begins anew.
  game.Tap("skip");
  game.Run(0.5);
  game.Tap("Let’s play");
  game.Run(0.5);
  EXPECT_EQ(Level(differences), 0);
  game.Tap("skip");
  game.Tap("skip");
  game.Run(1);
  EXPECT_EQ(Level(differences), 1);
  EXPECT_EQ(Found(), 0);
  EXPECT_EQ(Lives(), 3);
  Watch("skip");
  EXPECT_EQ(Level(differences), 2);

  // Once it is decided nothing else can be done.
  Find(0, 10);
  game.Tap("skip");
  game.Tap("hint");
  TapBeside();
  WaitForResult();
  EXPECT_EQ(Lives(), 3);
  EXPECT_EQ(Level(differences), 3);
}

// Row and column count from 0. What is lit: rows, then columns.
TEST_F(ObjectGamesTest, HintsOfOddManOutLightLessAndLess) {
  using Band = GridController::Band;
  const struct {
    int hint, row, column;
    Band rows, columns;
  } cases[] = {{1, 5, 4, {4, 6}, {3, 5}}, {2, 5, 4, {5, 6}, {3, 4}}, {3, 5, 4, {5, 6}, {}},
               {1, 0, 0, {0, 2}, {0, 2}}, {2, 0, 0, {0, 1}, {1, 2}}, {1, 2, 1, {2, 4}, {1, 3}}};
  for (const auto& each : cases) {
    SCOPED_TRACE(fmt::format("hint {} for {}, {}", each.hint, each.row, each.column));
    EXPECT_EQ(GridController::RowsOf(each.hint, each.row), each.rows);
    EXPECT_EQ(GridController::ColumnsOf(each.hint, each.column), each.columns);
  }
  // The first tap explains; the last hint is the third.
  Open(odd);
  game.Tap("hint");
  game.Run(0.5);
  game.Tap("Let’s play");
  game.Run(0.5);
  game.Tap("hint");
  game.Tap("hint");  // in a hurry: one hint
  game.Run(0.5);
  Watch("hint");
  Watch("hint");
  game.Tap("hint");
  game.Run(2);
  EXPECT_EQ(Scenes::Find<ObjectUIManager>()->Play().hints, 3);
  EXPECT_EQ(Game::OpenPopups().back(), "OddManOutPopup");
}

TEST_F(ObjectGamesTest, WithoutNetworkAResultStaysAsItIs) {
  Open(differences);
  Lose(4);
  game.SetNetwork(false);
  for (const char* button : {"getLifeButton", "double"}) {
    game.Tap(button);
    game.Run(1);
    EXPECT_EQ(Game::OpenPopups().back(), "OkayEmoticonPopup") << button;
    game.Back();
    game.Run(1);
    EXPECT_TRUE(IsResultOpen());
    EXPECT_EQ(Lives(), 0);
  }
}

TEST_F(ObjectGamesTest, WithoutNetworkTheBannersSaySo) {
  game.SetNetwork(false);
  for (Type type : {hidden, odd, differences}) {
    TapBanner(type);
    game.Run(3);
    EXPECT_EQ(Game::OpenPopups(), (std::vector<std::string>{"RewardsPopup", "OkayEmoticonPopup"}));
    game.Back();
    game.Run(1);
  }
}

// The counters wait for the coins that fly to them.
TEST_F(ObjectGamesTest, AResultIsInTheCountersOnceItIsCollected) {
  // All that are seen, one behind the other.
  auto counters = [] {
    std::set<std::string> seen;
    for (auto* counter : Scenes::FindAll<UpdateCoins>()) {
      seen.insert(counter->node->GetBelow<Label>(Hidden::Too)->Text());
    }
    return seen;
  };
  for (Type type : {hidden, odd, differences}) {
    SCOPED_TRACE(RewardGame::Of(type)->Name());
    std::string before = MathUtil::FormatNumber(StoreConstants::totalCoins);
    Open(type);
    Win();
    game.Run(3);
    EXPECT_EQ(counters(), std::set{before});
    game.Tap("Collect");
    game.Run(3);
    EXPECT_EQ(counters(), std::set{MathUtil::FormatNumber(StoreConstants::totalCoins)});
    for (int i = 0; i < 3; ++i) game.Back(), Quit();
  }
}

// A skip is spent when the next level is there; a hint that still glows costs nothing more.
TEST_F(ObjectGamesTest, WhatDidNotHelpIsNotPaidFor) {
  Level(differences) = 2;  // the next one is downloaded
  Open(differences);
  game.Tap("skip");
  game.Run(0.5);
  game.Tap("Let’s play");
  game.Run(0.5);
  game.SetNetwork(false);
  game.Tap("skip");
  game.Run(60);
  game.Back();
  game.Run(1);
  EXPECT_EQ(Level(differences), 2);
  EXPECT_TRUE(ObjectGame::Of(differences).freeSkip);
  game.SetNetwork(true);
  game.Tap("skip");
  game.Run(10);
  EXPECT_EQ(Level(differences), 3);
  EXPECT_FALSE(ObjectGame::Of(differences).freeSkip);

  for (int taps = 0; taps < 3; ++taps) {
    game.Tap("hint");
    game.Run(1);
    EXPECT_FALSE(VymAdHelper::IsShowing());
  }
  EXPECT_EQ(Scenes::Find<ObjectUIManager>()->Play().hints, 1);
}
