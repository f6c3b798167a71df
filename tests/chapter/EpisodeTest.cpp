#include <gtest/gtest.h>

#include "Game.h"
#include "ads/VymAdHelper.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/episodes/MicrodramaStoryPlayer.h"
#include "chapter/play/PauseUIScript.h"
#include "economy/store/StoreUI.h"
#include "engine/Finger.h"
#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Screen.h"
#include "engine/app/Settings.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

namespace {

struct EpisodeTest : testing::Test {
  EpisodeTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
  }
  void Watch(int episode) {
    Place{161, 1, episode}.MakeCurrent();
    Scenes::Load("MicrodramaEpisode");
    game.Run(4);
  }
  static const VideoPlayer& Video() { return Scenes::Find<MicrodramaStoryPlayer>()->Video(); }
  void TapAt(float x) { Finger::Tap(Screen::Size() * Vec2{x, 0.55f}); }
  static bool IsWaiting() { return Scenes::FindNode("BufferSpinner", Hidden::Too)->IsActive(); }
  template <class P>
  static P* Open() {
    return PopupManager::Instance().GetPopupOfType<P>();
  }

  Game game;
};

}  // namespace

TEST_F(EpisodeTest, EachChapterIsOne) {
  struct {
    int story, chapter;
    const char* film;
  } rows[] = {{161, 0, "ep01"}, {161, 7, "ep07"}, {161, 12, "ep07"}, {999, 12, "ep05"}};
  for (auto [story, chapter, film] : rows) {
    Place{story, 1, chapter}.MakeCurrent();
    EXPECT_TRUE(MicrodramaStoryPlayer::GetEpisodeUrl().ends_with(
        fmt::format("/Zv/microdrama-mc/drama1/{}/master.m3u8", film)));
  }
}

TEST_F(EpisodeTest, TwoQuickTapsOnOneSideGoTenSeconds) {
  Watch(1);
  Scenes::Find<MicrodramaStoryPlayer>()->Seek(20);
  game.Run(1);
  struct {
    float first, second;
    double between, seconds;
  } rows[] = {{0.9f, 0.9f, 0.3, 10}, {0.1f, 0.1f, 0.3, -10}, {0.9f, 0.9f, 0.4, 0}, {0.1f, 0.9f, 0.2, 0}};
  for (auto [first, second, between, seconds] : rows) {
    double before = Video().Time(), began = Clock::Unscaled();
    TapAt(first);
    while (Clock::Unscaled() - began < between) game.Run(1 / 60.0);
    TapAt(second);
    game.Run(1);
    EXPECT_NEAR(Video().Time() - before - (Clock::Unscaled() - began), seconds, 0.1);
  }
}

TEST_F(EpisodeTest, StandsStillWhileItIsNotWatched) {
  Watch(2);
  auto pause = [&] { game.Tap("pause"), game.Run(60); };
  auto leave = [] { App::SetInBackground(true), Clock::PassInBackground(60), App::SetInBackground(false); };
  struct {
    const char* name;
    std::function<void()> go, comeBack;
  } rows[] = {{"paused", pause, [&] { game.Tap("resume"); }},
              {"in the background", leave, [] {}},
              {"both", [&] { pause(), leave(), game.Run(5); }, [&] { game.Back(); }}};
  for (auto& row : rows) {
    SCOPED_TRACE(row.name);
    double before = Video().Time();
    row.go();
    EXPECT_NEAR(Video().Time(), before, 0.2);
    row.comeBack();
    game.Run(2);
    EXPECT_NEAR(Video().Time(), before + 2, 0.6);
    EXPECT_TRUE(Game::OpenPopups().empty());
  }
}

// As above any chapter. At its end home's music is heard already, and stays.
TEST_F(EpisodeTest, WhatLiesAboveItHasMusic) {
  auto isHeard = [] { return !SoundManager::Instance()->IsPaused(); };
  Watch(1);
  for (bool isOver : {false, true}) {
    if (isOver) {
      Scenes::Find<MicrodramaStoryPlayer>()->Seek(Video().Duration() - 1);
      game.RunUntil([] { return Open<ChapterCompletePopup>() != nullptr; }, 3, "the reward");
    }
    EXPECT_EQ(isHeard(), isOver);
    StoreUI::Open(Reward::Type::COIN, "ingame");
    game.Run(1);
    EXPECT_TRUE(isHeard());
    game.Back();
    game.Run(1);
    EXPECT_EQ(isHeard(), isOver);
  }
}

TEST_F(EpisodeTest, WaitsForASlowServer) {
  Watch(2);
  Settings::Set("server.stallsAt", "20000");
  Scenes::Find<MicrodramaStoryPlayer>()->Seek(30);
  game.Run(10);
  EXPECT_TRUE(IsWaiting());
  EXPECT_EQ(Video().Time(), 30);
  Settings::Set("server.stallsAt", "");
  game.Run(3);
  EXPECT_FALSE(IsWaiting());
  EXPECT_NEAR(Video().Time(), 33, 1.5);
}

TEST_F(EpisodeTest, AsksWhenNothingMoreComesAndGoesOnThere) {
  Watch(2);
  double broken = Video().Time();
  game.SetNetwork(false);
  game.RunUntil([] { return !Game::OpenPopups().empty(); }, 70, "the notice");
  game.Tap("okay");
  game.Run(4);
  EXPECT_FALSE(Game::OpenPopups().empty()) << "there is still no network";
  double reached = Video().Time();
  EXPECT_GT(reached, broken);
  game.SetNetwork(true);
  game.Tap("okay");
  game.Run(5);
  EXPECT_TRUE(Game::OpenPopups().empty());
  EXPECT_GT(Video().Time(), reached);
  EXPECT_LT(Video().Time(), reached + 5);
}

TEST_F(EpisodeTest, AFilmThatIsNotThereLeadsHome) {
  Settings::Set("server.refuses", "true");
  Watch(3);
  ASSERT_FALSE(Game::OpenPopups().empty());
  game.Tap("okay");
  game.Run(4);
  ASSERT_FALSE(Game::OpenPopups().empty());
  game.Back();
  game.Run(1);
  game.Tap("saveExit");
  game.WaitFor("_StoriesSelection");
}

TEST_F(EpisodeTest, LeadsFromOneToTheNextAndToItsEnd) {
  Watch(1);
  for (int episode = 1; episode <= 7; ++episode) {
    SCOPED_TRACE(episode);
    EXPECT_EQ(G::currentChapterNumber, episode);
    int coins = StoreConstants::totalCoins;
    Scenes::Find<MicrodramaStoryPlayer>()->Seek(Video().Duration() - 1);
    game.RunUntil([] { return Open<ChapterCompletePopup>() != nullptr; }, 3, "the reward");
    game.Run(0.5);
    game.Tap("Collect");
    game.Run(3);
    if (VymAdHelper::IsShowing()) game.WatchAd();
    game.WaitFor("ChapterEndScreen", 2);
    game.Run(2);
    EXPECT_GT(StoreConstants::totalCoins, coins);
    if (episode == 7) break;
    game.Tap("nextButton");
    game.WaitFor("MicrodramaEpisode", 2);
    game.Run(4);
  }
  EXPECT_EQ(G::GetCompletedStoryList(), std::vector{161});
  EXPECT_TRUE(G::shouldShowBookmark.Of(161)) << "the list marks the episode that is next";
}
