/*
 * Tests the controls around a story's lines: automatic play, the rewind button with its
 * explanation, and the card with the chapter's details. The fixture loads a small scene with these
 * parts, and the tests call them directly or through their popups. They share state that outlives
 * a single call, such as the pause, the automatic play flag and the clock's scale, so most checks
 * look at how one part leaves that state for the others.
 */
#include <gtest/gtest.h>

#include "chapter/play/Pause.h"
#include "chapter/play/StoryScript.h"
#include "engine/TestApp.h"
#include "engine/app/Clock.h"
#include "engine/widgets/Button.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/InGameChapterDetails.h"
#include "story/lines/Writer.h"
#include "story/saves/RewindButton.h"
#include "story/saves/RewindInfoPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoPopup.h"

using namespace engine;
using namespace vym;

namespace {

struct AroundTheStory : testing::Test {
  AroundTheStory() {
    // The real resources stand behind the small ones below, so a file given here wins and whatever
    // else is asked for comes from the shipped content.
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    GameConstants::isDetailsShown = true;
    Scenes::Load("Story");
    app.Frames(3);
    autoPlay = Scenes::Find<AutoPlay>();
  }
  TestApp app{{{"Scenes/First.xml", "<Scene/>"},
               {"Scenes/Story.xml",
                "<Scene><Button name='auto'><also><AutoPlay/></also></Button><RewindButton/><StoryScript/>"
                "<InGameChapterDetails/></Scene>"},
               {"UI/Popups/RewindInfoPopup.xml",
                "<RewindInfoPopup><Label name='titleText'/><Label name='descText'/></RewindInfoPopup>"},
               {"UI/Popups/AutoPlayConcentPopup.xml",
                "<YesNoPopup><Label name='titleText'/><Label name='descText'/><Label name='yesText'/>"
                "<Label name='noText'/></YesNoPopup>"}}};
  // Owned by the scene, so it is valid as long as that scene stays loaded.
  AutoPlay* autoPlay;
};

}  // namespace

TEST_F(AroundTheStory, AutoPlayComesBackAfterWhatInterruptedIt) {
  autoPlay->StartAutoPlay();
  autoPlay->AutoPlayInterrupted();
  // Interruptions are not counted: two of them are ended by a single call below.
  autoPlay->AutoPlayInterrupted();
  EXPECT_FALSE(AutoPlay::isAutoPlayON);
  EXPECT_FALSE(autoPlay->node->Get<Button>()->IsInteractable());
  // The button can be used again at once, but playing goes on only after the 4 seconds given, so
  // after 2 it is still off.
  autoPlay->AutoPlayUnInterrupted(4);
  EXPECT_TRUE(autoPlay->node->Get<Button>()->IsInteractable());
  app.Run(2);
  EXPECT_FALSE(AutoPlay::isAutoPlayON);
  // A new interruption cancels the wait. Otherwise playing would start during the next 4 seconds,
  // when the first delay runs out.
  autoPlay->AutoPlayInterrupted();  // while it waits to go on
  app.Run(4);
  EXPECT_FALSE(AutoPlay::isAutoPlayON);
  GameConstants::MenuOptionsShowing = true;
  // While a menu is open the call changes nothing, yet the wish to go on is kept: the same call
  // works once the menu is gone.
  autoPlay->AutoPlayUnInterrupted(0);
  EXPECT_FALSE(AutoPlay::isAutoPlayON) << "the menu will say when";
  GameConstants::MenuOptionsShowing = false;
  autoPlay->AutoPlayUnInterrupted(0);
  EXPECT_TRUE(AutoPlay::isAutoPlayON);
  // A tap by the player drops that wish, so a later interruption and its end must not switch
  // playing on again.
  autoPlay->AutoPlayTap();  // the player stops it
  autoPlay->AutoPlayInterrupted();
  autoPlay->AutoPlayUnInterrupted(0);
  EXPECT_FALSE(AutoPlay::isAutoPlayON);

  AutoPlay::AutoPlaySpeed = 3.f;
  AutoPlay::UpdateAutoPlaySpeed();
  AutoPlay::AutoPlaySpeed = 2.5f;
  AutoPlay::UpdateAutoPlaySpeed();
  EXPECT_EQ(Writer::writingspeedmultiplier, 8);
}

TEST_F(AroundTheStory, AutoPlayExplainsItselfOnce) {
  // The first tap asks and pauses the story instead of playing. Closing the question starts
  // nothing but counts as having seen it, so the second tap plays at once.
  autoPlay->AutoPlayTap();
  auto* question = PopupManager::Instance().GetPopupOfType<YesNoPopup>();
  ASSERT_TRUE(question);
  EXPECT_TRUE(Pause::paused);
  question->CloseTap();
  // The popup takes a moment to leave, and the pause is checked after that.
  app.Run(0.2);
  EXPECT_FALSE(Pause::paused);
  EXPECT_FALSE(AutoPlay::isAutoPlayON);
  EXPECT_EQ(PopupManager::Instance().GetPopupOfType<YesNoPopup>(), nullptr);
  autoPlay->AutoPlayTap();
  EXPECT_TRUE(AutoPlay::isAutoPlayON);
}

TEST_F(AroundTheStory, RewindingIsExplainedOnceAndHappensEveryTime) {
  auto* button = Scenes::Find<RewindButton>();
  int rewound = 0;
  button->SetInfo({button, [&] { ++rewound; }});
  autoPlay->StartAutoPlay();
  // The first tap holds the action back while the explanation is open, and automatic play is
  // interrupted for as long. Closing it does both: the rewind happens and playing goes on.
  button->OnTap();
  auto* popup = PopupManager::Instance().GetPopupOfType<RewindInfoPopup>();
  ASSERT_TRUE(popup);
  app.Frames(2);
  EXPECT_EQ(rewound, 0);
  EXPECT_FALSE(AutoPlay::isAutoPlayON);
  popup->Close();
  app.Frames(2);
  EXPECT_EQ(rewound, 1);
  EXPECT_TRUE(AutoPlay::isAutoPlayON);
  EXPECT_FALSE(Pause::paused);
  // The explanation has been seen, so the action runs within the tap and no frames are needed.
  button->OnTap();
  EXPECT_EQ(rewound, 2);
}

TEST_F(AroundTheStory, TheCardLeavesInRealTime) {
  // With the scale at 0 game time stands still, so a card that waited in game time would stay for
  // ever. It leaves between 1.4 and 1.6 seconds of real time and sets the scale back to 1.
  Clock::SetScale(0);
  Scenes::Find<InGameChapterDetails>()->ShowChapterDetails("show");
  app.Run(1.4);
  EXPECT_TRUE(GameConstants::SceneLoading);
  EXPECT_EQ(Clock::Scale(), 0);
  app.Run(0.2);
  EXPECT_FALSE(GameConstants::SceneLoading);
  EXPECT_EQ(Clock::Scale(), 1);
}
