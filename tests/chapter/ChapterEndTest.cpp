#include "Told.h"
#include "chapter/end/FinishedChapter.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "accounts/AppRequestReview.h"
#include "ads/AdRewards.h"
#include "analytics/events/ChapterEndEvents.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "engine/app/App.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsManager.h"
#include "services/Reviews.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;
namespace fs = std::filesystem;

namespace {

void Finish(const Place& chapter) {
  chapter.MakeCurrent();
  FinishedChapter::KeepBooks();
}

struct ChapterEndTest : testing::Test {
  ChapterEndTest() { Begin(game); }
  static void Begin(Game& game) {
    game.Launch();
    game.WaitFor("IntroScreen");
  }
  void ShowEnd() {
    Scenes::Load("ChapterEndScreen");
    game.Run(2);
  }

  Game game;
};

}  // namespace

TEST_F(ChapterEndTest, WhoeverReadsPart1AgainGoesOnInPart2WhereTheyWere) {
  Place{155, 2, 2}.MakeCurrent();
  Finish({155, 1, 1});
  EXPECT_EQ(Place::Current(), (Place{155, 1, 2}));
  Finish({155, 1, 2});
  EXPECT_EQ(Place::Current(), (Place{155, 2, 2}));
  Finish({155, 2, 2});
  EXPECT_EQ(Place::Current(), (Place{155, 1, 1}));
  Finish({155, 1, 1});
  EXPECT_EQ(*G::LastCompletedChapter.Of(155, 1), 2) << "the furthest one";
  EXPECT_EQ(G::GetCurrentChapterNumber(155, 2), 1);
}

TEST_F(ChapterEndTest, TheEndScreenCanBeOpenedAgainWithoutFinishingAnything) {
  Finish({155, 1, 1});
  ShowEnd();
  game.SetLanguage("German");
  game.Run(2);
  EXPECT_EQ(Place::Current(), (Place{155, 1, 2}));
  EXPECT_EQ(G::GetLevelProgress(155, LevelProgress::TYPE::COMPLETED), 1);
}

// The reader already stands in part 2.
TEST_F(ChapterEndTest, WhatIsToldAtAnEndNamesTheChapterThatEnded) {
  Finish({155, 1, 2});
  ShowEnd();
  for (const char* button : {"share", "chapters"}) game.Tap(button);
  ChapterEndEvents::ReplayLevelFirebaseEvents("end_screen");
  AdRewards::Give(G::RVP_LevelEndMoves, false);
  std::string part = R"(["content_name",")" + G::getStoryName(155) + R"(_1"])",
              ended = part + R"(,["level",2])";
  for (const char* event : {"replay_level", "get_video_watched_count", "get_share_button"}) {
    EXPECT_NE(LastTold(event).find(ended), std::string::npos) << event;
  }
  EXPECT_NE(LastTold("chapters_button").find(part), std::string::npos);
  EXPECT_EQ(DynamicConstants::GetRewardVideoCount(155, 1, 2), 1);
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  EXPECT_EQ(Place::Ended(), (Place{155, 2, 1}));
}

TEST_F(ChapterEndTest, TheCardNamesTheChapterThatNextOpens) {
  struct {
    Place finished;
    const char* next;
  } table[] = {
      {{155, 1, 1}, "Part 1: Chapter 2"}, {{155, 1, 2}, "Part 2: Chapter 1"}, {{12, 1, 1}, "Chapter 2 of 2"}};
  for (const auto& row : table) {
    Finish(row.finished);
    ShowEnd();
    EXPECT_EQ(Scenes::FindNode("titleText")->Get<Label>()->Text(), row.next);
  }
}

TEST_F(ChapterEndTest, WhoSignsInIsWelcomedAndTheButtonGoes) {
  Finish({155, 1, 1});
  ShowEnd();
  game.Tap("LoginButton");
  game.Tap("google");
  game.Run(1);
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"WelcomePopup"});
  game.Tap("okay");
  game.Run(1);
  EXPECT_EQ(Scenes::ActiveName(), "ChapterEndScreen");
  EXPECT_FALSE(Scenes::FindNode("LoginButton"));
}

// The platform takes its time, and the screen can be used meanwhile.
TEST_F(ChapterEndTest, WhoeverDoesSomethingElseIsNotAskedForARating) {
  Settings::Set("service.review", "1.4");
  struct {
    const char *tapped, *scene;
    bool isAsked;
  } table[] = {{"", "Story155", true},
               {"nextButton", "Story155", false},
               {"home", "_StoriesSelection", false},
               {"chapters", "ChapterEndScreen", false}};
  for (const auto& row : table) {
    SCOPED_TRACE(row.tapped);
    AppRequestReview::hasRated = false;
    G::OnSessionPlayedChapterCount = 0;
    Finish({155, 1, 1});
    ShowEnd();
    game.Tap("nextButton");
    if (*row.tapped) game.Tap(row.tapped);
    game.Run(3);
    auto* sheet = Scenes::Find<services::ReviewSheet>();
    EXPECT_EQ(sheet != nullptr, row.isAsked);
    if (sheet) sheet->Close();
    game.Run(6);
    EXPECT_EQ(Scenes::ActiveName(), row.scene);
  }
}

TEST_F(ChapterEndTest, WhoHasReadTwoChaptersIsInvitedToFollowOnceARun) {
  for (const char* answer : {"no", "yes"}) {
    In(Store::Device).SetInt("InstagramPopupCount", 1);
    G::OnSessionPlayedChapterCount = 1;
    Finish({155, 1, 1});
    ShowEnd();
    game.Tap("nextButton");
    EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"FollowInstagramPopup"});
    game.Tap(answer);
    game.WaitFor("Story155", 5);
    game.Run(4);

    G::OnSessionPlayedChapterCount = 1;
    Finish({155, 1, 1});
    ShowEnd();
    game.Tap("nextButton");
    game.WaitFor("Story155", 5);
    game.Run(4);
    game.End();
    Begin(game);
  }
}

TEST_F(ChapterEndTest, TheStoreKnowsThatTheRewardWaits) {
  Place{155}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(4);
  ChapterCompletePopup::Offer({});
  game.Run(2);
  game.Tap("coins");
  game.Run(1);
  EXPECT_TRUE(Scenes::IsLoaded("Store"));
  EXPECT_EQ(Told("open_store", {"source", "chapter_complete_popup"}), 1);
}

TEST_F(ChapterEndTest, ThePriceFollowsTheFreeStory) {
  auto& event = (*GameManager::liveOpsManager)->data;
  event = LiveOpsData{155, "01/01/2025 00:00:00", "01/01/2035 00:00:00"};
  game.Run(1.1);
  Finish({155, 1, 1});
  ShowEnd();
  Node* price = Scenes::FindNode("MoveIcon", Hidden::Too);
  EXPECT_FALSE(price->IsActive());
  event.reset();
  game.Run(1.1);
  EXPECT_TRUE(price->IsActive());
}

TEST_F(ChapterEndTest, AMiniStoryPaysAsItWent) {
  Place{138}.MakeCurrent();
  for (auto [outcome, coins] : {std::pair{"win", 150}, {"lose", 100}}) {
    In(Store::Synced).SetString("S138_ministory_status", outcome);
    int before = StoreConstants::totalCoins, diamonds = StoreConstants::totalDiamonds;
    ChapterCompletePopup::Offer({})->OnClaim();
    EXPECT_EQ(StoreConstants::totalCoins - before, coins);
    EXPECT_EQ(StoreConstants::totalDiamonds, diamonds);
    PopupManager::Instance().CloseAllPopups();
    game.Run(0.5);
  }
}

// There is nothing to celebrate then, and the strong button begins the story once more.
TEST_F(ChapterEndTest, WhoeverLosesAMiniStoryIsShownAnotherWay) {
  for (const char* outcome : {"win", "lose"}) {
    SCOPED_TRACE(outcome);
    bool isWon = outcome == std::string("win");
    In(Store::Synced).SetString("S138_ministory_status", outcome);
    Finish({138});
    ChapterCompletePopup::Offer({});
    EXPECT_EQ(Scenes::FindNode("feast") != nullptr, isWon);
    PopupManager::Instance().CloseAllPopups();
    ShowEnd();
    EXPECT_EQ(Contains(Game::Texts(), "The end"), isWon);
    EXPECT_EQ(Contains(Game::Texts(), "Another way leads on"), !isWon);
    EXPECT_EQ(Contains(Game::Texts(), "Read again"), isWon);
  }
  game.Tap("Try another way");
  game.WaitFor("Story138", 6);
}

// Killed before the chapter's end, between the two files that it writes, and with the reward still to claim.
TEST_F(ChapterEndTest, AKillLosesNeitherTheChapterNorItsReward) {
  fs::path copies = fs::path(App::DataFolder()) += "-killed";
  auto Copy = [&](const char* name) {
    DataFiles::Flush();
    fs::copy(App::DataFolder(), copies / name, fs::copy_options::recursive);
  };
  fs::create_directories(copies);
  Place{155, 1, 1}.MakeCurrent();
  Scenes::Load("Story155");
  game.Run(8);
  ASSERT_GT(SaveManager::Instance().NumSavePoints(), 0);
  Copy("before");
  ChapterCompletePopup::Offer({}, Action::Free(&FinishedChapter::KeepBooks));
  Copy("after");
  Copy("between");
  fs::copy(copies / "before/StorySaves", copies / "between/StorySaves",
           fs::copy_options::recursive | fs::copy_options::overwrite_existing);
  game.End();
  for (auto [moment, coins, next] : {std::tuple{"before", 750, 1}, {"between", 900, 2}, {"after", 900, 2}}) {
    SCOPED_TRACE(moment);
    Game killed((copies / moment).string());
    Begin(killed);
    EXPECT_EQ(StoreConstants::totalCoins, coins);
    EXPECT_EQ(Place::In(155), (Place{155, 1, next}));
    Place::In(155).MakeCurrent();
    Scenes::Load("Story155");
    killed.Run(8);
    EXPECT_EQ(G::LastActiveCombinedChapter, next);
    EXPECT_EQ(SaveManager::Instance().NumSavePoints(), 1);
  }
  fs::remove_all(copies);
}
