#include "RewardGameTest.h"
#include "chapter/play/PauseUIScript.h"
#include "economy/store/StoreUI.h"
#include "engine/app/Contains.h"
#include "engine/sound/Listener.h"
#include "flow/MusicManager.h"
#include "rewards/missions/MissionUIHandler.h"

using namespace engine;
using namespace vym;

class HubTest : public RewardGameTest {};

TEST_F(HubTest, OnlyItsButtonEndsTheRestOfAGame) {
  RewardGame::SpinWheel().Rest();
  RewardsPopup::Open("home");
  game.Run(0.5);
  game.Tap("Spin and win");
  game.Run(1);
  EXPECT_FALSE(VymAdHelper::IsShowing());
  game.Tap("playAgainPanel");
  game.Run(1);
  ASSERT_TRUE(VymAdHelper::IsShowing());
  game.WatchAd();
  game.Run(0.5);
  game.Tap("Spin and win");
  game.Run(0.5);
  EXPECT_TRUE(Scenes::Find<MiniGamePopup>());
}

// In a chapter the rewards bring the music of home, also after a look into the store that lies above them.
TEST_F(HubTest, IsNotSilentAfterALookIntoTheStore) {
  Scenes::Load("Story155");
  game.Run(2);
  flow::MusicManager::Instance().PlayMusic(Sound::FromPath("Music/Night"), true, 0.1f);
  game.Run(1);
  RewardsPopup::Open("ingame_reward_badge");
  game.Run(1);
  EXPECT_TRUE(Contains(Listener::Heard(), "Evening"));
  StoreUI::Open(Reward::Type::COIN, "ingame");
  game.Run(1);
  Scenes::Find<StoreUI>()->Close();
  game.Run(1);
  EXPECT_TRUE(Contains(Listener::Heard(), "Evening"));
  EXPECT_EQ(flow::MusicManager::Instance().Volume(), 0);
  game.Back();
  game.Run(1);
  EXPECT_FALSE(Contains(Listener::Heard(), "Evening"));
  EXPECT_EQ(flow::MusicManager::Instance().Volume(), 1);
  // Also for whoever comes and goes in a hurry.
  for (int i = 0; i < 3; ++i) {
    RewardsPopup::Open("ingame_reward_badge");
    game.Run(0.1);
    game.Back();
    game.Run(0.1);
  }
  game.Run(1);
  EXPECT_EQ(flow::MusicManager::Instance().Volume(), 1);
  // And for whoever goes home from there.
  RewardsPopup::Open("ingame_reward_badge");
  game.Run(1);
  Scenes::Load("_StoriesSelection");
  game.Run(3);
  EXPECT_TRUE(Contains(Listener::Heard(), "Evening"));
}

TEST_F(HubTest, ItsArrowLeavesTheMissionsOpen) {
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  MissionUIHandler::ShowMissionPanel();
  RewardsPopup::Open("missions");
  game.Run(0.5);
  game.Tap("back");
  game.Run(0.5);
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"MissionUIHandler"});
}

// The store that has led to the rewards lies behind them.
TEST_F(HubTest, ItsCountersLeadBackToTheStoreButCloseNoGame) {
  StoreUI::Open(Reward::Type::COIN, "home_screen");
  game.Run(1);
  game.Tap("freeCoins");
  game.Tap("Spin and win");
  game.Run(0.5);
  auto popups = Game::OpenPopups();
  game.Tap("coins");
  EXPECT_EQ(Game::OpenPopups(), popups);
  game.Back();
  game.Tap("coins");
  game.Run(0.5);
  EXPECT_TRUE(Game::OpenPopups().empty());
  EXPECT_TRUE(Scenes::IsLoaded("Store"));
}

TEST_F(HubTest, IsFoundAgainBehindTheStoreByItsButtonThere) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"a chapter", [] { RewardsPopup::Open("ingame_reward_badge"); }},
      {"its pause", [] { PauseUIScript::Open(), RewardsPopup::Open("pause_popup"); }},
      {"a game", [this] { Open(Type::SPIN_WHEEL); }}};
  for (const auto& [from, open] : ways) {
    SCOPED_TRACE(from);
    Scenes::Load("Story155");
    game.Run(2);
    open();
    game.Run(1);
    auto popups = Game::OpenPopups();
    game.Tap("coins");
    game.Run(1);
    EXPECT_TRUE(Game::OpenPopups().empty());
    game.Tap("freeCoins");
    game.Run(1);
    EXPECT_EQ(Game::OpenPopups(), popups);
    EXPECT_FALSE(Scenes::IsLoaded("Store"));
  }
}
