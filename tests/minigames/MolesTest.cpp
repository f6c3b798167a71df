#include <gtest/gtest.h>

#include "Game.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/app/Settings.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "minigames/moles/WAMGameController.h"
#include "minigames/moles/WAMMole.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;

namespace {
struct MolesTest : testing::Test {
  MolesTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    Random::Seed(1);
    Settings::Set("server.rate", "20000");
    Place{162, 1, 1}.MakeCurrent();
    Scenes::Load("DownloadWAMScreen_1");
    game.Run(1);
    moles = Scenes::Find<WAMGameController>();
  }
  // As somebody who never misses.
  void Play(int hits) {
    Node* field = Scenes::FindNode("field");
    for (double waited = 0; hits > 0 && waited < 60; waited += 0.1, game.Run(0.1)) {
      for (WAMMole* mole : Scenes::FindAll<WAMMole>()) {
        if (!mole->IsUp() || mole->BonusMultiplier() < 0 || hits == 0) continue;
        moles->Strike(field->World().Inverse() * mole->node->WorldRect().Center());
        --hits;
      }
    }
  }
  Game game;
  WAMGameController* moles;
};
}  // namespace

TEST_F(MolesTest, EachHitBringsCoinsUntilTheWaitIsPaid) {
  moles->Strike({0, 900});
  EXPECT_EQ(moles->TapScore(), 0);
  Play(24);
  EXPECT_EQ(moles->Score(), 72);
  EXPECT_TRUE(Contains(Game::Texts(), std::string("72 / 75")));
  Play(1);
  EXPECT_TRUE(Contains(Game::Texts(), std::string("You win!")));
  moles->HitBonus(*Scenes::Find<WAMMole>());
  EXPECT_EQ(moles->Score(), 75);
  EXPECT_EQ(moles->TapScore(), 26);
  EXPECT_TRUE(Contains(Game::Texts(), std::string("75 / 75")));
  game.Tap("Play again");
  EXPECT_EQ(moles->Score(), 0);
  Play(3);
  EXPECT_EQ(moles->Score(), 9);
  moles->SetBestScore();
  EXPECT_FALSE(Scenes::FindNode("clock")) << "no time runs any more";
}

// Whoever holds up a sign takes a hit away, and no coins; a hammer that is dragged hits, too.
TEST_F(MolesTest, AFriendIsNotToBeHit) {
  Play(4);
  int score = moles->Score();
  EXPECT_TRUE(Contains(Game::Texts(), std::string("Level 2")));
  EXPECT_TRUE(Contains(Game::Texts(), std::string("EXTRA TIME!\n+5")));
  WAMMole* aFriend = nullptr;
  for (double waited = 0; !aFriend && waited < 60; waited += 0.1, game.Run(0.1)) {
    for (WAMMole* mole : Scenes::FindAll<WAMMole>()) {
      if (mole->IsUp() && mole->BonusMultiplier() < 0) aFriend = mole;
    }
  }
  ASSERT_TRUE(aFriend);
  Vec2 at = Finger::On(aFriend->node);
  Finger::Press({540, 1500});  // in the sky
  Finger::MoveTo({540, 1400});
  Finger::MoveTo(at);
  Finger::Release();
  EXPECT_FALSE(aFriend->IsUp());
  EXPECT_EQ(moles->TapScore(), 3);
  EXPECT_EQ(moles->Score(), score);
}

TEST_F(MolesTest, PausedItLeavesNoFrozenHomeBehind) {
  App::SetInBackground(true);
  App::SetInBackground(false);
  game.Run(1);
  EXPECT_TRUE(Contains(Game::Texts(), std::string("Pause")));
  EXPECT_EQ(Clock::Scale(), 0);
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  EXPECT_EQ(Clock::Scale(), 1);
}

// Also those whom no story shows that is downloaded now.
TEST_F(MolesTest, AllOfThemComeOutAndCanBeHit) {
  for (int story : {162, 4, 5}) {
    const char* skin = WAMGameController::SkinOf(story);
    Node* ground =
        Template::Find(fmt::format("Minigames/Moles/{}", skin)).Instantiate(Scenes::FindNode("field"));
    auto holes = ground->AllBelow<WAMMole>();
    EXPECT_EQ(holes.size(), 5u) << skin;
    holes[0]->ShowMole(5);
    game.Run(0.5);
    EXPECT_TRUE(holes[0]->Hit() && !holes[0]->Hit()) << skin;
    game.Run(1);
    EXPECT_TRUE(holes[0]->IsFree()) << skin;
    DestroyNow(ground);
  }
}

TEST_F(MolesTest, WhoComesOutDependsOnTheStory) {
  const std::map<int, std::string> skins{
      {7, "Mole"}, {162, "Mole"}, {4, "Crocodile"}, {5, "Angel"}, {1, "Angel"}};
  for (const auto& [story, skin] : skins) EXPECT_EQ(WAMGameController::SkinOf(story), skin);
}
