#include <gtest/gtest.h>

#include "Game.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "minigames/ministory/MiniGameMenuCardPopup.h"
#include "state/Place.h"
#include "state/Saved.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

// Reads the story to its end with these answers.
static void Read(Game& game, std::vector<std::string> answers) {
  game.Launch();
  game.WaitFor("IntroScreen");
  Place{138}.MakeCurrent();
  Scenes::Load("Story138");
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
}

TEST(MiniStory, TheGreenDoorWinsOnlyForThoseWhoListenedAndAsked) {
  const char *listen = "Listen first. At all three.", *ask = "Ask what the weather is like in there.",
             *green = "The green door.";
  const std::pair<std::vector<std::string>, std::string> ways[] = {
      {{listen, ask, green}, "win"},
      {{"Hum along.", ask, green}, "lose"},
      {{listen, "Push the spoon under the door.", green}, "lose"},
      {{listen, ask, "The red door."}, "lose"}};
  for (const auto& [answers, status] : ways) {
    Game game;
    Read(game, answers);
    EXPECT_EQ(In(Store::Synced).GetString("S138_ministory_status", ""), status)
        << answers[0] << " " << answers[1] << " " << answers[2];
  }
}

TEST(MiniStory, EveryReadingStandsOnTheScorecard) {
  Game game;
  Read(game, {"Hum along.", "Push the key under the door.", "The green door."});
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

// A story that has come to an end can show one beside its answers.
TEST(MiniStory, ALabelOpensTheScorecardInTheChaptersBar) {
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  Place{138}.MakeCurrent();
  Scenes::Load("Story138");
  game.Run(3);
  Node* lock = Scenes::FindNode("scorecard")->Find("lock");
  MiniGameDataManager::SavePlayerAttempt(138, {1, 1, 3});
  EXPECT_TRUE(lock->IsActive());
  Template::Parse(
      "<MenuDialogEdit><Flowchart><Block when='start'><SpawnUILabelPrefab prefab='Widgets/Check' "
      "canvasReferenceName='MenuDialogEditPrefab'/></Block></Flowchart></MenuDialogEdit>",
      "Label")
      .Instantiate();
  game.Run(0.1);
  EXPECT_FALSE(lock->IsActive());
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

// Each heading stands above its column.
TEST(MiniStory, TheScorecardsHeadingsStandAboveTheirColumns) {
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  MiniGameDataManager::SavePlayerAttempt(138, {1, 1, 3});
  auto* card = PopupManager::Instance().Open<MiniGameMenuCardPopup>("MiniGameMenuCardPopup");
  card->SetInfo({.storyID = 138, .source = "test"});
  card->Show();
  game.Run(1);
  Node* heads = card->node->FindBelow("heads");
  Node* row = card->node->GetBelow<MiniGameOptionsHolder>()->node;
  for (int column = 0; column < 3; ++column) {
    EXPECT_NEAR(heads->Child(column)->WorldRect().Center().x, row->Child(column)->WorldRect().Center().x, 2);
  }
}
