#include <map>
#include <set>

#include "Purse.h"
#include "RoadTest.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "flow/Block.h"
#include "flow/Flowchart.h"
#include "rewards/pet/PetJar.h"
#include "story/lines/SpokenLine.h"

// A reader of "How to Land" who begins again and again, and each time gives the answers and chooses the
// outfits that they know least.
struct AllWaysTest : RoadTest {
  void Begin(int chapter) {
    Place{168, 1, chapter}.MakeCurrent();
    In(Store::Synced).SetInt("S168_selected_body", reading % 2);
    GameConstants::SetLevelProgress(168, 0, LevelProgress::TYPE::PLAYING);
    Scenes::Load("Story168");
    game.Run(3);
    for (const flow::Flowchart* flowchart : flow::Flowchart::Active()) {
      for (const flow::Block* block : flowchart->Blocks()) {
        for (const auto& command : block->commandList) {
          if (auto* line = dynamic_cast<SpokenLine*>(command.Get())) lines.insert(line->GetStandardId());
        }
      }
    }
  }

  void Look() {
    for (const char* piece :
         {"Mirror", "Curtain", "Petals", "PlotTwist", "Love", "PropHolder", "Highlights"}) {
      if (Scenes::FindNode(piece)) pieces.insert(piece);
    }
    bool isSmall = reading % 2;
    for (const char* other : {isSmall ? "You" : "YouSmall", isSmall ? "Bride" : "BrideSmall"}) {
      EXPECT_FALSE(Scenes::FindNode(other)) << "at: " << Line();
    }
    for (const flow::Flowchart* flowchart : flow::Flowchart::Active()) {
      for (const flow::Block* block : flowchart->Blocks()) {
        auto* line = block->IsExecuting() ? dynamic_cast<SpokenLine*>(block->ActiveCommand()) : nullptr;
        if (line) read.insert(line->GetStandardId());
      }
    }
  }

  void ReadOn() {
    if (auto* tray = Scenes::Find<DressupManager>()) {
      int outfit = 1 + reading % 4;
      tray->Outfits().Own(outfit);
      tray->Outfits().Try(outfit);
    } else if (Open<UnlockPopup>()) {
      return game.Tap("Get it");
    } else if (AnswerMenu::Waiting() && Game::OpenPopups().empty()) {
      Have({1000});
      auto answers = Scenes::FindAll<MenuOption>();
      auto known = [&](const MenuOption* answer) -> int& {
        return given[Line() + answer->optionText->Text()];
      };
      MenuOption* next = *std::ranges::min_element(answers, {}, known);
      ++known(next);
      Finger::Tap(next->node);
      return game.Run(0.1);
    }
    RoadTest::ReadOn(false);
  }

  int reading = 0;
  std::map<std::string, int> given;  // answers, each with the line before it
  std::set<std::string> lines, read, pieces;
};

TEST_F(AllWaysTest, WhatAGreatMomentShowsIsGoneAfterARewind) {
  Begin(2);
  ReadUntil([] { return Scenes::FindNode("PlotTwist") != nullptr; });
  EXPECT_TRUE(Scenes::FindNode("Highlights"));
  game.Tap("rewindButton");
  game.Tap("Okay");
  game.Run(3);
  EXPECT_FALSE(Scenes::FindNode("PlotTwist"));
  EXPECT_FALSE(Scenes::FindNode("Highlights"));
}

TEST_F(AllWaysTest, LeadToEveryLineAndToBothEnds) {
  std::set<std::string> ends;
  for (; reading < 12 && (reading == 0 || read != lines); ++reading) {
    for (int chapter = 1; chapter <= 3; ++chapter) {
      Begin(chapter);
      std::string last;
      for (int taps = 0; taps < 600 && !Open<ChapterCompletePopup>(); ++taps) {
        Look();
        last = Line();
        ReadOn();
      }
      ASSERT_TRUE(Open<ChapterCompletePopup>()) << "it stands still at: " << last;
      if (chapter == 3) ends.insert(last);
      if (reading == 0) EXPECT_EQ(PetJar::IsFull(), chapter > 1) << "of " << PetJar::Coins() << " coins";
      game.Run(0.5);
      Collect();
    }
  }
  for (const std::string& line : read) lines.erase(line);
  EXPECT_EQ(lines, std::set<std::string>()) << "not found in " << reading << " readings";
  EXPECT_EQ(pieces.size(), 7u) << "of what the stage has for great moments";
  std::string gifts = In(Store::Synced).GetString("surprisegiftstate", "");
  EXPECT_TRUE(gifts.starts_with("sg_168_2_2")) << "among the costumes: " << gifts;
  EXPECT_EQ(ends, (std::set<std::string>{"Honestly.", "“How to land: say why you went up.”"}));
  for (const auto& line : Log::Recent()) EXPECT_LT(line.level, Log::Level::Warning) << line.text;
}
