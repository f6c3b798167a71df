#include <gtest/gtest.h>

#include "Game.h"
#include "chapter/end/FeedbackUIScript.h"
#include "chapter/end/FollowInstagramPopup.h"
#include "chapter/play/StoryScript.h"
#include "economy/panels/PackPanels.h"
#include "engine/app/Settings.h"
#include "engine/tree/Scenes.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextField.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "state/Saved.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/RateBox.h"

using namespace engine;
using namespace vym;

class PeripheryTest : public testing::Test {
 protected:
  PeripheryTest() {
    game.Launch();
    game.WaitFor("IntroScreen");
    Place{155}.MakeCurrent();
    Scenes::Load("_StoriesSelection");
    game.Run(1);
  }
  Game game;
};

TEST_F(PeripheryTest, FeedbackIsThankedForWhenItHasArrived) {
  auto isOffered = [&](const char* scene) {
    Scenes::Load(scene);
    game.Run(3);
    PopupManager::Instance().CloseAllPopups();
    PopupManager::Instance().GetPopup("SettingsPopup")->Show();
    game.Run(0.5);
    return Scenes::FindNode("feedbackRow") != nullptr;
  };
  EXPECT_FALSE(isOffered("ChapterEndScreen")) << "there is nobody to send it to";
  Settings::Set("surveys", "https://surveys.example");
  EXPECT_FALSE(isOffered("_StoriesSelection"));
  EXPECT_TRUE(isOffered("Story155"));
  auto web = std::make_shared<ScriptedWeb>();
  Web::Use(web);
  game.Tap("openFeedback");
  game.Run(0.5);
  auto* form = PopupManager::Instance().GetPopupOfType<FeedbackUIScript>();
  ASSERT_TRUE(form);
  auto* send = form->node->FindBelow("submitButton")->Need<Button>();
  auto rows = form->node->AllBelow<RateSystem::RateBox>();
  ASSERT_EQ(rows.size(), 4u);
  for (size_t row = 0; row < 4; ++row) {
    EXPECT_FALSE(send->IsInteractable()) << row << " rows are rated";
    rows[row]->OnStarTap(std::array{4, 3, 2, 4}[row]);
    game.Run(0.1);
  }
  EXPECT_TRUE(send->IsInteractable());
  const Synced<std::vector<int>> kept{GameConstants::getStoryName() + "_ratings"};
  for (bool arrives : {false, true}) {
    if (arrives) web->On("surveys/submit", {.bytes = "{}"});
    form->SubmitFeedback();
    game.Run(0.5);
    EXPECT_EQ(*kept == std::vector<int>({5, 4, 3, 5}), arrives) << "remembered";
    game.Back();
    game.Run(0.5);
    EXPECT_EQ(Game::OpenPopups() == std::vector<std::string>{"SettingsPopup"}, arrives);
  }
  game.Tap("openFeedback");
  game.Run(0.5);
  form = PopupManager::Instance().GetPopupOfType<FeedbackUIScript>();
  form->node->AllBelow<RateSystem::RateBox>()[0]->OnStarTap(0);
  web->On("surveys/submit", {.bytes = "{}", .delay = 2});
  form->SubmitFeedback();
  form->Close();
  game.Run(3);
  EXPECT_EQ(*kept, std::vector<int>({4, 4, 3, 5})) << "also when nobody waited for the thanks";
}

TEST_F(PeripheryTest, TheInvitationToFollowLeadsThereOnce) {
  for (bool online : {false, true}) {
    auto* popup = PopupManager::Instance().Open<FollowInstagramPopup>("FollowPopup");
    int followed = 0;
    popup->SetInfo("", "", {GameManager::Instance(), [&] { ++followed; }}, nullptr, "yes", "no");
    popup->Show();
    game.Run(0.5);
    game.SetNetwork(online);
    popup->OnYes();
    EXPECT_EQ(followed, int(online));
    game.Run(0.5);
    EXPECT_EQ(PopupManager::Instance().GetPopupOfType<FollowInstagramPopup>() == nullptr, online);
    PopupManager::Instance().CloseAllPopups();
  }
}

TEST_F(PeripheryTest, WhoBuysCoinsInAStoryComesBackToThePauseScreen) {
  Scenes::Load("Story155");
  game.Run(3);
  auto* panel = PopupManager::Instance().Open<OutOfCoinsPopUpHair>("OutOfCoinsPopUpHair");
  panel->SetInfo(10000, 0);
  panel->Show();
  game.Run(0.5);
  game.Tap("More offers");
  game.Run(2);
  game.Back();
  game.Run(1);
  EXPECT_FALSE(Scenes::IsLoaded("Store"));
  EXPECT_EQ(Game::OpenPopups().back(), "PauseUIScript");
}

TEST_F(PeripheryTest, AStorysOwnButtonsLeadOutOfIt) {
  for (auto [leave, to] : {std::pair{&StoryScript::Home, "_StoriesSelection"},
                           {&StoryScript::CallLevelEnd, "ChapterEndScreen"}}) {
    Scenes::Load("Story155");
    game.Run(3);
    (Scenes::Find<StoryScript>()->*leave)();
    game.Run(1);
    EXPECT_EQ(Scenes::ActiveName(), to);
  }
}
