#pragma once

#include <gtest/gtest.h>

#include "Game.h"
#include "ads/VymAdHelper.h"
#include "browse/home/popups/FtuePromoScript.h"
#include "chapter/end/ChapterCompletePopup.h"
#include "chapter/end/FinishedChapter.h"
#include "dressup/avatar/SelectionUIScript.h"
#include "dressup/trays/DressupManager.h"
#include "economy/panels/UnlockPopup.h"
#include "engine/Finger.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "rewards/gifts/SurpriseGiftPopup.h"
#include "rewards/hub/PlayAndEarnPopup.h"
#include "state/GameConstants.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

// From the tap on a story through its chapters, as a player walks it.
struct RoadTest : testing::Test {
  explicit RoadTest(bool isGreeted = false) {
    game.greets = isGreeted;
    game.Launch();
    game.GoHome();
  }

  template <class P>
  static P* Open() {
    return PopupManager::Instance().GetPopupOfType<P>();
  }
  void TapStory(int story) {
    game.Tap(fmt::format("Story{}", story));
    game.Run(0.5);
  }
  // After a story's end others are recommended.
  void TapNext() {
    game.Tap("nextButton");
    if (Open<FtuePromoScript>()) game.Tap("closeBtn");
  }
  void BeginStory() {
    TapStory(155);
    game.Tap("Play");  // on its introduction
    game.WaitFor("Story155", 2);
    game.Run(3);
  }
  // One tap that a reader makes: the first answer where there are some, or any, else on the line.
  void ReadOn(bool anyAnswer = true) {
    if (VymAdHelper::IsShowing()) return game.WatchAd();
    if (Open<PlayAndEarnPopup>()) return game.Tap("yes");
    if (Open<UnlockPopup>() || Open<SurpriseGiftPopup>()) return game.Back();
    if (Scenes::Find<SelectionUIScript>()) return game.Tap("Start the story");
    if (Scenes::Find<DressupManager>()) {
      game.Tap("Done");
      return game.Run(1);
    }
    auto answers = AnswerMenu::Waiting() ? Scenes::FindAll<MenuOption>() : std::vector<MenuOption*>();
    Vec2 at = Screen::Size() * Vec2{0.5f, 0.6f};
    if (!answers.empty())
      at = Finger::On(answers[anyAnswer ? size_t(Random::Range(0, int(answers.size()))) : 0]->node);
    Finger::Tap(at);
    game.Run(0.1);
  }
  template <class Condition>
  void ReadUntil(Condition holds) {
    for (int taps = 0; taps < 1000 && !holds(); ++taps) ReadOn();
    if (!holds()) throw std::runtime_error("the story stands still at: " + Line());
  }
  void Read() {
    ReadUntil([] { return Open<ChapterCompletePopup>() != nullptr; });
    game.Run(0.5);
  }
  void Collect() {
    game.Tap("Collect");
    auto isOver = [] { return VymAdHelper::IsShowing() || Scenes::ActiveName() == "ChapterEndScreen"; };
    game.RunUntil(isOver, 4, "the end of the chapter");
    if (VymAdHelper::IsShowing()) game.WatchAd();
    game.WaitFor("ChapterEndScreen", 4);
    game.Run(1.5);
  }
  // The end screen after that chapter, without reading it.
  void Finish(int story, int part, int chapter) {
    Place place{story, part, chapter};
    place.MakeCurrent();
    GameConstants::SetLevelProgress(story, place.Combined(), LevelProgress::TYPE::UNLOCK);
    FinishedChapter::KeepBooks();
    Scenes::Load("ChapterEndScreen");
    game.Run(2);
  }
  // Reads the chapter behind that one as far as its third save point.
  void LeaveInTheMiddleAfter(int part, int chapter) {
    Finish(155, part, chapter);
    game.Tap("nextButton");
    game.WaitFor("Story155", 2);
    game.Run(3);
    ReadUntil([] { return SavePoints() == 3; });
    game.Tap("saveExit");
    game.WaitFor("_StoriesSelection", 1);
  }
  static std::string Line() {
    std::string line;
    for (Label* label : Scenes::FindAll<Label>()) {
      if (label->node->name == "storyText") line = label->Text();
    }
    return line;
  }
  static int SavePoints() { return SaveManager::Instance().NumSavePoints(); }

  Game game;
};
