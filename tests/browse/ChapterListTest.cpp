#include "Told.h"
#include "browse/chapters/ChapterListScript.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "Purse.h"
#include "browse/chapters/ChapterPlayNew.h"
#include "browse/chapters/LongText.h"
#include "browse/opening/ChapterDetailConstants.h"
#include "browse/opening/StoryPlayHandler.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/Finger.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
using G = GameConstants;
using Progress = LevelProgress::TYPE;

struct ChapterListTest : testing::Test {
  ChapterListTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    Have({20, Reward::Type::MOVE});
    Scenes::Load("_StoriesSelection");
    game.Run(1);
  }
  void Read(int story, int chapters) {
    G::isMovesGiven.Of(story) = true;
    G::LastCompletedChapter.Of(story, 1) = chapters;
    G::SetLevelProgress(story, chapters, Progress::UNLOCK);
    G::SetLevelProgress(story, chapters, Progress::COMPLETED);
  }
  void OpenList(int story) {
    PopupManager::Instance().CloseAllPopups();
    ChapterListScript::Open({.story = story,
                             .source = "story_landing_page",
                             .play = ActionWith<Place>::Free([](const Place& chapter) {
                               StoryPlayHandler::OnPlayStory(chapter, "chapter_list");
                             })});
    game.Run(0.5);
  }
  static void TapChapter2() { Finger::Tap(Scenes::FindNode("Chapter2")->FindBelow("playImage")); }
  static bool Shows(const std::string& text) { return Contains(Game::Texts(), text); }

  Game game;
};

// Two of three chapters are out, none of them is on the device.
TEST_F(ChapterListTest, AWeeklyStoryEndsWithWhatIsNextAndIsDownloadedOnce) {
  Read(162, 1);
  for (auto [megabytes, scene, paid] :
       {std::tuple{"199", "_StoriesSelection", 0}, {"200", "DownloadWAMScreen_2", 1}}) {
    Settings::Set("freeSpace", megabytes);
    OpenList(162);
    EXPECT_TRUE(Shows("Chapter 2"));
    EXPECT_TRUE(Shows("Chapter 3"));
    EXPECT_TRUE(Shows(ChapterDetailConstants::GetReleaseText(162)));
    EXPECT_FALSE(Scenes::FindNode("Chapter3"));
    TapChapter2();
    game.Run(1);
    EXPECT_EQ(Scenes::ActiveName(), scene);
    EXPECT_EQ(StoreConstants::totalMoves, 20 - paid);
  }
}

TEST_F(ChapterListTest, AWeeklyStorysPageWaitsForNoNetwork) {
  game.SetNetwork(false);
  ChapterPlayNew::Open(162);
  game.Run(2);
  game.Tap("Okay");
  game.Run(0.5);
  game.Tap("allChapters");
  EXPECT_TRUE(Contains(Game::OpenPopups(), "ChapterListPopup"));
}

TEST_F(ChapterListTest, Part2SaysWhereItBegins) {
  Read(155, 1);
  OpenList(155);
  game.Tap("part2");
  EXPECT_TRUE(Shows("Part 2 opens when you have read part 1."));
  game.Tap("Play now");
  game.WaitFor("Story155", 4);
  EXPECT_EQ(Place::Current(), (Place{155, 1, 2}));
}

// Moves that were missing start what was tapped, and are paid once.
TEST_F(ChapterListTest, AChapterWaitsForItsMoves) {
  Read(155, 1);
  Place{155, 1, 2}.MakeCurrent();
  ChapterPlayNew::Open(155);
  game.Run(1);
  Have({0, Reward::Type::MOVE});
  game.Tap("allChapters");
  TapChapter2();
  auto* missing = PopupManager::Instance().GetPopupOfType<OutOfCurrencyPopup>();
  ASSERT_TRUE(missing);
  Have({3, Reward::Type::MOVE});
  missing->OnPurchaseComplete();
  game.WaitFor("Story155", 4);
  EXPECT_EQ(StoreConstants::totalMoves, 2);
}

TEST_F(ChapterListTest, LongDescriptionsEndAfterThreeLinesUntilTheyAreTapped) {
  OpenList(155);
  auto* text = Scenes::FindNode("Chapter1")->GetBelow<LongText>();
  auto* label = text->node->Need<Label>();
  std::string whole = label->Text();
  EXPECT_FALSE(text->node->FindBelow("extendButton")->IsActive());
  for (int i = 0; i < 2; ++i) whole += " " + whole;
  text->SetText(whole);
  game.Run(0.2);
  std::string shown = label->Text();
  EXPECT_TRUE(shown.ends_with("...")) << shown;
  EXPECT_TRUE(whole.starts_with(shown.substr(0, shown.size() - 3)));
  EXPECT_EQ(label->LineCount(), 3);
  text->OnExtend();
  EXPECT_EQ(label->Text(), whole);
  text->OnExtend();
  EXPECT_EQ(label->Text(), shown);
}

// The screen below has counters, too, at another place.
TEST_F(ChapterListTest, ShowsItsCountersAlone) {
  Read(155, 1);
  ChapterPlayNew::Open(155);
  game.Run(1);
  Node* below = Scenes::FindNode("HUD")->FindBelow("left");
  game.Tap("allChapters");
  game.Run(0.5);
  EXPECT_EQ(below->Need<CanvasGroup>()->Alpha(), 0);
  game.Back();
  game.Run(0.5);
  EXPECT_EQ(below->Need<CanvasGroup>()->Alpha(), 1);
}

TEST_F(ChapterListTest, APartThatWasReadIsMarkedOnItsTab) {
  G::isStoryPartCompleted.Of(155, 1) = true;
  ChapterPlayNew::Open(155);
  game.Run(1);
  EXPECT_TRUE(Scenes::FindNode("part1")->FindBelow("complete")->IsActive());
  EXPECT_FALSE(Scenes::FindNode("part2")->FindBelow("complete")->IsActive());
}

TEST_F(ChapterListTest, AChapterHasAHeartOfItsOwn) {
  Read(155, 1);
  for (bool isFavourite : {true, false}) {
    OpenList(155);
    auto heart = [](const char* chapter) { return Scenes::FindNode(chapter)->FindBelow("heart"); };
    Finger::Tap(heart("Chapter2"));
    EXPECT_EQ(G::GetFavouriteChapterValue(155, 2), isFavourite);
    OpenList(155);
    EXPECT_EQ(heart("Chapter2")->FindBelow("mark")->IsActive(), isFavourite);
    EXPECT_FALSE(heart("Chapter1")->FindBelow("mark")->IsActive());
    EXPECT_TRUE(G::GetFavoriteStories().empty());
  }
}

// Each heart shows and tells the same, wherever it is.
TEST_F(ChapterListTest, HeartsTellWhereTheyWereTapped) {
  auto tapHeart = [&](const char* source, bool isFavourite) {
    Finger::Tap(Scenes::FindNode("favorite"));
    game.Run(0.2);
    EXPECT_EQ(Contains(G::GetFavoriteStories(), 155), isFavourite) << source;
    std::string line = LastTold("favourite_chapter");
    EXPECT_NE(line.find(source), std::string::npos) << line;
    EXPECT_NE(line.find(isFavourite ? R"("select")" : R"("unselect")"), std::string::npos) << line;
  };
  OpenList(155);
  tapHeart("story_landing_page_chapterlist_button", true);
  Place{155, 1, 2}.MakeCurrent();
  Scenes::Load("ChapterEndScreen");
  game.Run(3);
  tapHeart("levelend", false);
}

TEST_F(ChapterListTest, PlainButtonsLeadToTheirChapters) {
  Read(155, 3);
  Place{155, 1, 1}.MakeCurrent();
  auto list = Template::Parse(
      "<ChapterListDisplay anchor='fill'><Button name='templateButton'><Label size='400 60'><also>"
      "<TextLocalize/></also></Label><Label name='ChapterNumber' size='200 60'/></Button>"
      "<Node name='contentPanel' anchor='fill'/></ChapterListDisplay>",
      "List");
  Node* shown = list.Instantiate(Scenes::FindNode("Canvas"));
  game.Run(0.1);
  Node* buttons = shown->FindBelow("contentPanel");
  ASSERT_EQ(buttons->ChildCount(), 4);
  EXPECT_EQ(buttons->Child(2)->FindBelow("ChapterNumber")->Get<Label>()->Text(), "CH 3 : ");
  EXPECT_EQ(buttons->Child(2)->GetBelow<Label>()->Text(), "The Floor Between");
  buttons->Child(2)->Need<Button>()->Click();
  game.WaitFor("Story155");
  EXPECT_EQ(G::combinedChapterNumber(), 3);
}
