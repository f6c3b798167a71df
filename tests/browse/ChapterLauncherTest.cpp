#include "Told.h"
#include "browse/opening/ChapterLauncher.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "browse/chapters/ChapterPlayNew.h"
#include "browse/opening/ChapterSelectionPopup.h"
#include "browse/opening/StoryPlayHandler.h"
#include "browse/opening/StorySelectionPlayHandler.h"
#include "chapter/end/FinishedChapter.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "engine/tree/Scenes.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/values/LiveOpsManager.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/StoreConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;
using Progress = LevelProgress::TYPE;

namespace {

constexpr Place chapter{155, 1, 2};

void OpenPage(Game& game) {
  StoryPlayHandler::OnPlayStory(155, "home");
  game.Run(0.6);
}

// The chapter's row in the list that a button opens; on one that is locked the tap goes to its cover.
void TapInList(Game& game, const char* button) {
  game.Tap(button);
  game.Run(0.3);
  game.Tap("part1");
  Node* row = Scenes::FindNode("Chapter2");
  if (!row) return;  // it is not out yet
  for (const char* part : {"playImage", "goOnImage", "LockedMask"}) {
    if (Node* there = row->FindBelow(part, Hidden::No)) return Finger::Tap(there);
  }
}

// A place that can start the chapter: its screen, and what the player does there.
struct Entry {
  const char* name;
  const char* screen;
  Place before;
  void (*start)(Game& game);
  bool isList = false;
};
const Entry entries[] = {
    {"the story's page",
     "_StoriesSelection",
     {12, 1, 1},
     [](Game& game) {
       OpenPage(game);
       if (PopupManager::Instance().GetPopupOfType<ChapterSelectionPopup>()) game.Tap("playButton");
     }},
    {"the list at home",
     "_StoriesSelection",
     {12, 1, 1},
     [](Game& game) {
       OpenPage(game);
       if (PopupManager::Instance().GetPopupOfType<ChapterSelectionPopup>()) TapInList(game, "allChapters");
     },
     true},
    {"next", "ChapterEndScreen", {155, 1, 2}, [](Game& game) { game.Tap("nextButton"); }},
    {"again", "ChapterEndScreen", {155, 2, 1}, [](Game& game) { game.Tap("replay"); }},
    {"the list at a chapter's end",
     "ChapterEndScreen",
     {155, 2, 1},
     [](Game& game) { TapInList(game, "chapters"); },
     true},
    {"the list inside part 2",
     "Story155",
     {155, 2, 1},
     [](Game& game) {
       game.Tap("pause");
       TapInList(game, "chapters");
     },
     true},
    {"the start screen", "ChapterStartScreen", {12, 1, 1}, [](Game& game) { game.Tap("playButton"); }},
    {"the list there",
     "ChapterStartScreen",
     {12, 1, 1},
     [](Game& game) { TapInList(game, "allChapters"); },
     true},
    {"a mission",
     "_StoriesSelection",
     {12, 1, 1},
     [](Game&) { StorySelectionPlayHandler::PlayDirectly(Place::In(155), "missions"); }},
};

// What that chapter is like, and what comes of it: a popup or a notice that says why not, or its start and
// its price.
struct State {
  const char* name;
  int moves, unlocked, completed;  // up to which chapter
  bool isFree, hasNetwork;
  const char *language, *refusal;
  int paid;
};
constexpr State states[] = {
    {"next", 5, 1, 1, false, true, "English", nullptr, 1},
    {"paid before", 5, 2, 1, false, true, "English", nullptr, 0},
    {"finished", 5, 2, 2, false, true, "English", nullptr, 0},
    {"free for a while", 0, 1, 1, true, true, "English", nullptr, 0},
    {"without moves", 0, 1, 1, false, true, "English", "OutOfCurrencyPopup", 0},
    {"without network", 5, 1, 1, false, false, "English", "OkayEmoticonPopup", 0},
    {"in other languages", 5, 1, 1, false, true, "Korean", "LanguageNotAvailablePopup", 0},
    {"not reached", 5, 1, 0, false, true, "English", "Read the chapter before this one first.", 0},
};

struct ChapterLauncherTest : testing::Test {
  ChapterLauncherTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
  }
  void StandBefore(const Entry& entry) {
    PopupManager::Instance().CloseAllPopups();
    chapter.MakeCurrent();
    if (entry.before.story == 155) {
      (entry.before == chapter ? Place{155, 1, 1} : chapter).MakeCurrent();
      FinishedChapter::KeepBooks();
    } else {
      entry.before.MakeCurrent();
    }
    G::isStoryPartCompleted.Of(155, 1) = true;
    entry.screen == std::string("ChapterStartScreen") ? ChapterPlayNew::Open(155)
                                                      : (void)Scenes::Load(entry.screen);
    game.Run(4);
    ASSERT_EQ(Place::Current(), entry.before);
  }
  static void Set(const State& state) {
    In(Store::Synced).DeleteKey("S155_levelprogress", false);
    G::SetLevelProgress(155, state.unlocked, Progress::UNLOCK);
    G::SetLevelProgress(155, state.completed, Progress::COMPLETED);
    G::isMovesGiven.Of(155) = true;
    Have({state.moves, Reward::Type::MOVE});
    G::ChangeLanguage(state.language);
    G::offlinePlays = 1;  // all that are allowed
    G::LastActiveCombinedChapter = 0;
    auto& event = (*GameManager::liveOpsManager)->data;
    event = LiveOpsData{state.isFree ? 155 : 0, "01/01/2025 00:00:00", "01/01/2035 00:00:00"};
  }
  static bool IsStarted() { return Scenes::ActiveName() == "Story155" && G::LastActiveCombinedChapter == 2; }

  Game game;
};

}  // namespace

TEST_F(ChapterLauncherTest, FromAnywhereAChapterStartsAndIsPaidOnceOrNothingChanges) {
  for (const Entry& entry : entries) {
    for (const State& state : states) {
      if (state.completed == 0 && !entry.isList) continue;  // only lists show what comes later
      SCOPED_TRACE(fmt::format("{}, {}", entry.name, state.name));
      StandBefore(entry);
      Set(state);
      game.SetNetwork(state.hasNetwork);
      game.Run(1.2);
      entry.start(game);
      game.Run(1);
      auto texts = Game::Texts();
      game.Run(3);
      EXPECT_EQ(StoreConstants::totalMoves, state.moves - state.paid);
      EXPECT_EQ(IsStarted(), state.refusal == nullptr);
      EXPECT_EQ(Place::Current(), state.refusal ? entry.before : chapter);
      if (state.refusal) {
        std::string refusal = state.refusal;
        EXPECT_TRUE(Contains(Game::OpenPopups(), refusal) || Contains(texts, refusal));
        EXPECT_EQ(Scenes::ActiveName(), entry.screen);
        if (!Game::OpenPopups().empty()) EXPECT_EQ(Place::Topic().story, chapter.story);
        EXPECT_EQ(G::GetLevelProgress(155, Progress::UNLOCK), state.unlocked);
      }
      game.SetNetwork(true);
    }
  }
}

TEST_F(ChapterLauncherTest, AStoryThatIsDeclinedIsSpokenOfNoLonger) {
  ChapterPlayNew::Open(155);
  game.Run(2);
  G::ChangeLanguage("Japanese");
  StorySelectionPlayHandler::PlayDirectly(Place::In(138), "missions");
  game.Run(1);
  EXPECT_EQ(Place::Topic().story, 138);
  game.Tap("no");
  EXPECT_EQ(Place::Topic().story, 155);
}

TEST_F(ChapterLauncherTest, ANewStoryBringsItsMovesAlsoToWhoeverReadsItInEnglish) {
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  Have({3, Reward::Type::MOVE});
  G::ChangeLanguage("French");
  StorySelectionPlayHandler::PlayDirectly(Place::In(155), "missions");
  game.Run(1);
  game.Tap("yes");
  game.Run(1);
  EXPECT_EQ(StoreConstants::totalMoves, 19);
}

TEST_F(ChapterLauncherTest, ChaptersThatAreNotOutStayShut) {
  GameConfig config = GameData::gameConfigManager->gameConfig();
  config.version += 1;
  for (StoryOrder& row : config.storyOrder) {
    if (row.category == GameConfig::Categories::WEEKLY) row.stories.push_back(155);
  }
  GameData::gameConfigManager->UpdateGameConfig(config);
  game.Launch();
  game.WaitFor("IntroScreen");
  for (const Entry& entry : entries) {
    SCOPED_TRACE(entry.name);
    StandBefore(entry);
    Set(states[0]);
    entry.start(game);
    game.Run(4);
    EXPECT_FALSE(IsStarted());
    EXPECT_EQ(Place::Current(), entry.before);
    EXPECT_EQ(StoreConstants::totalMoves, 5);
  }
}

// The story has grown since, and a newer device has read on.
TEST_F(ChapterLauncherTest, AChapterThatThisVersionDoesNotHaveIsComing) {
  PersistantStoryConfig record = *StoryConfigManager::ShippedRecord(155);
  record.version += 1;
  record.chapters = {2, 3};
  GameData::storyConfigManager->OnStoryConfigDownloadComplete(record);
  const Place missing{155, 2, 3};
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"its page", [&] { OpenPage(game); }},
      {"the list there", [&] { OpenPage(game), game.Tap("allChapters"); }},
      {"the start screen", [&] { ChapterPlayNew::Open(155); }},
      {"the end of the one before",
       [&] {
         Place{155, 2, 2}.MakeCurrent();
         FinishedChapter::KeepBooks();
         Scenes::Load("ChapterEndScreen");
       }},
      {"a mission", [&] { StorySelectionPlayHandler::PlayDirectly(Place::In(155), "missions"); }}};
  for (const auto& [way, open] : ways) {
    SCOPED_TRACE(way);
    PopupManager::Instance().CloseAllPopups();
    Set({"read so far", 5, 4, 4, false, true, "English", nullptr, 0});
    G::isStoryPartCompleted.Of(155, 1) = true;
    missing.MakeCurrent();
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    open();
    game.Run(4);
    auto texts = Game::Texts();
    EXPECT_TRUE(Contains(texts, "Coming soon"));
    EXPECT_TRUE(std::ranges::none_of(texts, [](auto& text) { return text.starts_with("S155"); }));
    for (const char* button : {"playButton", "nextButton"}) {
      if (Node* there = Scenes::FindNode(button)) Finger::Tap(there);
    }
    game.Run(4);
    EXPECT_NE(Scenes::ActiveName(), "Story155");
    EXPECT_EQ(StoreConstants::totalMoves, 5);
  }
}

TEST_F(ChapterLauncherTest, AfterAYesTheChapterStartsInEnglish) {
  StandBefore(entries[2]);
  Set(states[6]);
  entries[2].start(game);
  game.Run(1);
  game.Tap("yes");
  game.Run(4);
  EXPECT_TRUE(IsStarted());
  EXPECT_EQ(G::currentLanguage, "English");
  EXPECT_EQ(StoreConstants::totalMoves, 4);
}

// Not the one that was read before.
TEST_F(ChapterLauncherTest, WhatIsToldAndOfferedOnAPageIsOfThatStory) {
  chapter.MakeCurrent();
  Place{12, 1, 3}.MakeCurrent();
  Scenes::Load("_StoriesSelection");
  Set(states[4]);
  game.Run(1);
  OpenPage(game);
  for (const char* button : {"favorite", "share", "playButton"}) game.Tap(button);
  game.Run(0.5);
  ASSERT_TRUE(OutOfCurrencyPopup::FindOpen());
  for (const char* event : {"favourite_chapter", "get_share_button", "out_of_coins_moves_popup_shown"}) {
    std::string line = LastTold(event);
    EXPECT_NE(line.find("\"" + G::getStoryName(155) + "_1\""), std::string::npos) << event << line;
  }
  PopupManager::Instance().CloseAllPopups();
  EXPECT_EQ(Place::Topic(), (Place{12, 1, 3})) << "the page is gone";
}
