#include "engine/text/Label.h"
#include "rewards/RewardGameTest.h"
#include "rewards/chaptergift/EndScreenRewardUI.h"
#include "rewards/chaptergift/FreeGiftUI.h"
#include "rewards/pet/PetJar.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"

using namespace engine;
using namespace vym;
using Chapters = ChapterComepleteModule;

class ChapterGiftTest : public RewardGameTest {
 protected:
  void OpenGift() {
    EndScreenRewardUI::Open();
    game.Run(0.5);
  }
};

TEST_F(ChapterGiftTest, ThreeChaptersBringOneGift) {
  const struct {
    const char* name;
    int chapters;
    std::function<void()> leave;
    int paid, left;
  } ways[] = {{"two chapters are too few", 2, [this] { game.Back(); }, 0, 2},
              {"collected, twice", 3,
               [this] {
                 game.Tap("claim");
                 Scenes::Find<EndScreenRewardUI>()->OnClaim();
               },
               200, 0},
              {"doubled", 3,
               [this] {
                 game.Tap("double");
                 game.WatchAd();
               },
               400, 0},
              {"collected and closed at once", 3,
               [this] {
                 game.Tap("claim");
                 game.Tap("close");
               },
               200, 0},
              {"left for later", 4, [this] { game.Tap("close"); }, 0, 4}};
  for (const auto& way : ways) {
    SCOPED_TRACE(way.name);
    Chapters::UpdateProgress(float(way.chapters - Chapters::Chapters()));
    int before = StoreConstants::totalCoins;
    OpenGift();
    way.leave();
    game.Run(3);
    EXPECT_EQ(Scenes::Find<EndScreenRewardUI>(), nullptr);
    for (int i = 0; i < 2; ++i) {
      EXPECT_EQ(StoreConstants::totalCoins - before, way.paid);
      EXPECT_EQ(Chapters::Chapters(), way.left);
      GameData::Save(true);
      Kill();
    }
  }
}

// From the end of a chapter by way of the store.
TEST_F(ChapterGiftTest, WhoLeavesItForTheHubFindsItThereOnce) {
  Chapters::UpdateProgress(3);
  int before = StoreConstants::totalCoins;
  Scenes::Load("ChapterEndScreen");
  game.Run(3);
  for (const char* tapped : {"giftButton", "coins", "freeCoins", "A gift for three chapters", "claim"}) {
    game.Tap(tapped);
    game.Run(1);
  }
  game.Run(2);
  game.Tap("back");  // to the store
  game.Tap("back");
  game.Run(1);
  EXPECT_FALSE(Scenes::IsLoaded("Store"));
  EXPECT_TRUE(Game::OpenPopups().empty());
  EXPECT_EQ(StoreConstants::totalCoins - before, 200);
}

// Also for whoever looks into the store meanwhile.
TEST_F(ChapterGiftTest, ComesAlsoInTheFirstSecondsOfALaunch) {
  auto later = std::exchange(GameManager::Instance()->rewardSystem, nullptr);
  Chapters::UpdateProgress(3);
  OpenGift();
  StoreUI::Open(Reward::Type::COIN, "test");
  game.Run(1);
  game.Back();
  GameManager::Instance()->rewardSystem = std::move(later);
  game.Run(0.5);
  game.Tap("claim");
  EXPECT_EQ(Chapters::Chapters(), 0);
}

TEST_F(ChapterGiftTest, WithoutItsRecordNothingIsReady) {
  Chapters::UpdateProgress(3);
  EXPECT_TRUE(RewardGame::RewardsAvailable());
  GameManager::Instance()->rewardSystem = std::make_unique<RewardSystem>();
  OpenGift();
  EXPECT_FALSE(Scenes::FindNode("claim"));
  game.Back();
  Scenes::Load("ChapterEndScreen");
  game.Run(3);
  EXPECT_TRUE(Scenes::FindNode("giftButton"));
}

// Somebody else signs in during the run.
TEST_F(ChapterGiftTest, AccountsShareNeitherGiftNorPet) {
  auto putInPlace = [](const std::string& save) {
    GameData::progressionData->UpdateData(std::make_shared<GameSaveData>(*GameSaveData::Parse(save)));
  };
  Place{155}.MakeCurrent();
  std::string other = GameData::progressionData->GetDataString();
  Chapters::UpdateProgress(3);
  EXPECT_EQ(PetJar::Award(2), 100);
  std::string first = GameData::progressionData->GetDataString();

  putInPlace(other);
  Place{155}.MakeCurrent();
  EXPECT_FALSE(Chapters::Registered()->IsRewardReady());
  EXPECT_EQ(PetJar::Coins(), 0);
  EXPECT_EQ(PetJar::Award(2), 100);

  putInPlace(first);
  Place{155}.MakeCurrent();
  EXPECT_TRUE(Chapters::Registered()->IsRewardReady());
  EXPECT_EQ(PetJar::Coins(), 100);
  EXPECT_EQ(PetJar::Award(2), 0);
}

TEST_F(ChapterGiftTest, ATimedGiftRestsAfterEachClaim) {
  auto module = std::make_shared<TimerRewardModule>();
  RewardSet set;
  set.Rewards = {{.type = Reward::Type::COIN, .Amount = 50}};
  module->Init(GameManager::Instance(),
               {.key = "level_end_timed", .RewardInterval = 1.5, .RewardSets = {set}});
  auto* gift = Template::Find("UI/Rewards/TimedGift").Instantiate<FreeGiftUI>(Scenes::FindNode("Canvas"));
  gift->Init(module);
  int coins = StoreConstants::totalCoins;
  for (int claim = 1; claim <= 2; ++claim) {
    gift->OnClaim2X();
    game.WatchAd();
    gift->OnClaim();
    EXPECT_EQ(StoreConstants::totalCoins - coins, claim * 100);
    game.Run(85);
    EXPECT_FALSE(module->IsRewardReady());
    game.Run(6);
    EXPECT_TRUE(module->IsRewardReady());
  }
}
