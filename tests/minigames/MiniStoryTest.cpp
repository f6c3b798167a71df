#include <gtest/gtest.h>

#include "Game.h"
#include "engine/tree/Scenes.h"
#include "minigames/ministory/MiniGameMenuCardPopup.h"
#include "state/Place.h"
#include "state/Saved.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

TEST(MiniStory, EveryReadingStandsOnTheScorecard) {
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  Place{138}.MakeCurrent();
  Scenes::Load("Story138");
  std::vector<std::string> answers{"Hum along.", "Push the key under the door.", "The green door."};
  while (!MiniGameDataManager::HasAttempts(138)) {
    game.Run(0.4);
    auto texts = Game::Texts();
    if (!answers.empty() && std::ranges::find(texts, answers[0]) != texts.end()) {
      game.Tap(answers[0]);
      answers.erase(answers.begin());
    } else if (Scenes::FindNode("continueButton")) {
      game.Tap("continueButton");
    }
  }
  EXPECT_EQ(In(Store::Synced).GetString("ChoiceOptionS138_Combine", ""), "3,2,3");
  MiniGameDataManager::SavePlayerAttempt(138, {1, 1, 3});
  using Attempts = std::vector<MiniGameDataManager::Attempt>;
  EXPECT_EQ(MiniGameDataManager::LoadAllAttempts(138), (Attempts{{3, 2, 3}, {1, 1, 3}}));

  auto* card = PopupManager::Instance().Open<MiniGameMenuCardPopup>("MiniGameMenuCardPopup");
  card->SetInfo({.storyID = 138, .source = "test"});
  card->Show();
  game.Run(0.5);
  std::vector<bool> passed;
  for (auto* row : card->node->AllBelow<MiniGameOptionsHolder>()) {
    passed.push_back(row->node->FindBelow("pass")->IsActive());
  }
  EXPECT_EQ(passed, (std::vector<bool>{true, false})) << "the newest on top";
}

// Without its data or its offer the card never appears, and whoever opened it goes on.
TEST(MiniStory, AStoryWithoutAScorecardHoldsNobodyUp) {
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  auto* card = PopupManager::Instance().Open<MiniGameMenuCardPopup>("MiniGameMenuCardPopup");
  int wentOn = 0;
  card->SetInfo({.storyID = 155, .onAfterClose = {Scenes::FindNode("play"), [&] { ++wentOn; }}});
  card->Show();
  game.Run(0.5);
  EXPECT_EQ(wentOn, 1);
  EXPECT_TRUE(Game::OpenPopups().empty());
}
