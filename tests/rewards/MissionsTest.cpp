#include "Purse.h"
#include "chapter/RoadTest.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/files/Resources.h"
#include "engine/widgets/Button.h"
#include "rewards/missions/MissionStoryHandler.h"
#include "rewards/missions/MissionUIHandler.h"
#include "ui/texts/TextLocalization.h"

// Three tiers of missions, met by playing our stories.
class MissionsTest : public RoadTest {
 protected:
  MissionsTest() {
    VymAdHelper::Instance().InitSDK(true);
    game.Run(6);
  }
  void OpenMissions() {
    MissionUIHandler::ShowMissionPanel();
    game.Run(0.5);
  }
  // The tier's next mission is the first of this kind, or the first of it in that story.
  void Offer(int tier, const std::string& type, int story = 0) {
    int number = -1;
    do {
      In(Store::Synced).SetInt(fmt::format("Tier{}ActiveMissions", tier), ++number);
      MissionHandler::Timer(tier).End();
      if (!MissionHandler::OnOffer(tier)) throw std::runtime_error("there is no mission " + type);
    } while (MissionHandler::OnOffer(tier)->type != type ||
             (story && MissionHandler::OnOffer(tier)->story != story));
    OpenMissions();
  }
  static Node* InCard(int tier, const char* name) {
    Node* card = Scenes::FindNode("missionsHolder")->Child(tier - 1);
    Node* found = card->FindBelow(name);
    return found && found->IsActiveInTree() ? found : nullptr;
  }
  // As a quick finger does it.
  int Claim(int tier) {
    int coins = StoreConstants::totalCoins;
    Node* button = InCard(tier, "claimButton");
    if (!button) return 0;
    auto* block = button->GetAbove<MissionBlock>();
    block->ClaimReward();
    block->ClaimReward();
    game.Run(2);
    return StoreConstants::totalCoins - coins;
  }
  std::string TimeLeft(int tier) { return InCard(tier, "timertext")->Need<Label>()->Text(); }
};

TEST_F(MissionsTest, EachIsMetWhenItsTextSaysSoAndPaidOnce) {
  auto buy = [&](const char* name) {
    ReadUntil([] { return Scenes::Find<DressupManager>() != nullptr; });
    game.Run(0.5);
    Have({1000});
    for (const char* thing : {name, "Get", "Get it"}) game.Tap(thing);
    game.Tap("Done");
    game.Run(1);
  };
  auto answer = [&](const char* text) {
    auto asked = [&] { return std::ranges::count(Game::Texts(), text) > 0 && AnswerMenu::Waiting(); };
    for (int taps = 0; taps < 1000 && !asked(); ++taps) ReadOn(false);
    game.Tap(text);
    game.Run(0.5);
  };
  struct {
    int tier;
    const char* type;
    std::function<void()> play;
    int coins;
  } rows[] = {{2, "chaptermission", [&] { Read(), Collect(); }, 125},
              {2, "dress", [&] { buy("Powerful"), Read(), Collect(); }, 125},
              {3, "unlockdialogue",
               [&] {
                 Have({1000});
                 answer("Turn it together, and make a wish.");
                 game.Tap("Get it");
               },
               200},
              {3, "paralleltrack", [&] { answer("Take it back to her. To the sea."); }, 200}};
  for (auto& row : rows) {
    SCOPED_TRACE(row.type);
    Have({20, Reward::Type::MOVE});
    Offer(row.tier, row.type);
    EXPECT_EQ(Claim(row.tier), 0);
    Finger::Tap(InCard(row.tier, "playButton"));
    game.WaitFor("Story155", 4);
    game.Run(3);
    row.play();
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    OpenMissions();
    EXPECT_EQ(Claim(row.tier), row.coins);
    EXPECT_FALSE(InCard(row.tier, "claimButton")) << "it rests";
    game.Back();
  }
}

TEST_F(MissionsTest, APollPaysThenTheTierRestsUntilItsTimeOrAVideo) {
  OpenMissions();
  game.Tap("On the roof");
  EXPECT_EQ(Claim(1), 25);
  EXPECT_EQ(TimeLeft(1), "05:59:58");
  game.Tap("Skip the wait");
  game.WatchAd();
  game.Run(0.5);
  game.Tap("Cake");
  EXPECT_EQ(Claim(1), 25);
  Clock::SetWall(Clock::WallMilliseconds() + 6 * 3600000);
  game.Run(0.5);
  game.Tap("Light it");
  EXPECT_EQ(Claim(1), 25);
  game.Back();

  // A wrong answer ends a quiz, also for who leaves at once.
  Offer(1, "quiz");
  int quiz = MissionHandler::GetActiveMissions(1);
  game.Tap("Shoes");
  game.Back();
  OpenMissions();
  EXPECT_EQ(MissionHandler::GetActiveMissions(1), quiz + 1);
  EXPECT_EQ(TimeLeft(1).substr(0, 5), "05:59");
  game.Back();
  In(Store::Synced).SetInt("Tier1ActiveMissions", MissionHandler::GetMissionCount(1));
  OpenMissions();
  EXPECT_TRUE(Scenes::FindNode("completed"));
}

// Nobody is asked about a chapter before it was a mission to read it, and all that is named is there.
TEST_F(MissionsTest, ThereAreSomeForTwoWeeksAndEachCanBeMet) {
  Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/server/stories"));
  for (int tier = 1; tier <= 3; ++tier) {
    auto missions = Resources::Data<std::vector<Mission>>(fmt::format("Tier{}Missions", tier)).value();
    EXPECT_EQ(missions.size(), 14u);
    std::vector<Place> read;
    for (size_t i = 0; i < missions.size(); ++i) {
      const Mission& mission = missions[i];
      SCOPED_TRACE(fmt::format("tier {} mission {}", tier, i + 1));
      for (const std::string& key :
           {mission.question, mission.option1, mission.option2, mission.missiontext}) {
        EXPECT_TRUE(key.empty() || TextLocalization::Get(key) != key) << key;
      }
      if (mission.type == "chaptermission") read.push_back(mission.Where());
      if (mission.type == "quiz") EXPECT_TRUE(Contains(read, mission.Where()));
      for (int option = 1; option <= 2 && !mission.question.empty(); ++option) {
        std::string picture = fmt::format("UI/Missions/Tier{}_{}Option{}", tier, i + 1, option);
        EXPECT_TRUE(Resources::Find(picture, {".png"})) << picture;
      }
      if (mission.coinsid == 0) continue;
      std::string told =
          Resources::Text(fmt::format("Stories/Story{}/Chapter{}", mission.story, mission.Where().Combined()))
              .value_or("");
      EXPECT_NE(told.find(fmt::format("isCoinUnlock=\"true\" coinsID=\"{}\"", mission.coinsid)), told.npos);
    }
  }
}

// Outfits and special answers are found in the next chapter, too: nobody is led back to one that was read.
TEST_F(MissionsTest, LeadsToWhereTheReaderCanMeetIt) {
  const struct {
    const char* type;
    int read, chapter;  // so many chapters of the story were read; the one that opens, across parts
  } rows[] = {{"unlockdialogue", 0, 1}, {"dress", 0, 1}, {"paralleltrack", 1, 2},  {"unlockdialogue", 2, 3},
              {"dress", 2, 3},          {"dress", 4, 2}, {"unlockdialogue", 4, 1}, {"paralleltrack", 4, 3}};
  constexpr Place chapters[] = {{155, 1, 1}, {155, 1, 2}, {155, 2, 1}, {155, 2, 2}};
  for (const auto& row : rows) {
    SCOPED_TRACE(fmt::format("{} after {} chapters", row.type, row.read));
    Have({20, Reward::Type::MOVE});
    GameConstants::SetLevelProgress(155, row.read, LevelProgress::TYPE::COMPLETED);
    chapters[std::min(row.read, 3)].MakeCurrent();
    Offer(3, row.type);
    Finger::Tap(InCard(3, "playButton"));
    game.WaitFor("Story155", 4);
    EXPECT_EQ(GameConstants::combinedChapterNumber(), row.chapter);
    Scenes::Load("_StoriesSelection");
    game.Run(1);
  }
}

TEST_F(MissionsTest, CountsTheOutfitsThatItAsksFor) {
  Offer(3, "dress");
  game.Back();
  for (const char* key : {"YouS155C2boughtcheap", "YouS155C3boughtexpensive"})
    In(Store::Synced).SetInt(key, 1);
  OpenMissions();
  EXPECT_EQ(InCard(3, "progress")->Need<Label>()->Text(), "Outfits: 2/3");
  game.Back();
  for (const char* key : {"YouS155C4_2boughtcheap", "YouS155C2boughtexceptional"}) {
    In(Store::Synced).SetInt(key, 1);
  }
  OpenMissions();
  EXPECT_EQ(InCard(3, "progress")->Need<Label>()->Text(), "Outfits: 3/3");
  EXPECT_EQ(Claim(3), 200);
}

// Older saves have one for each body; and what two tracks sell is kept with both.
TEST_F(MissionsTest, CountsAnOutfitOnceWhoeverCanWearIt) {
  const struct {
    int tier, story;
    std::vector<const char*> kept;
    const char* told;
  } rows[] = {{2, 168, {"YouSmallS168C2boughtcheap"}, "Outfits: 1/2"},
              {2, 168, {"YouS168C2boughtcheap"}, "Outfits: 1/2"},
              {3, 155, {"YouS155C4_1boughtcheap", "YouS155C4_2boughtcheap"}, "Outfits: 1/3"}};
  for (const auto& row : rows) {
    for (const char* key : row.kept) In(Store::Synced).SetInt(key, 1);
    Offer(row.tier, "dress", row.story);
    EXPECT_EQ(InCard(row.tier, "progress")->Need<Label>()->Text(), row.told) << row.kept[0];
    game.Back();
  }
}

TEST_F(MissionsTest, ThreeVideosFillAHeap) {
  OpenMissions();
  int coins = StoreConstants::totalCoins;
  for (int i = 0; i < 3; ++i) {
    Scenes::FindNode("watchButton")->Need<Button>()->Click();
    game.WatchAd();
    game.Run(0.5);
  }
  auto* claim = Scenes::FindNode("claimButton")->Need<Button>();
  claim->Click();
  claim->Click();
  game.Run(1);
  EXPECT_EQ(StoreConstants::totalCoins - coins, 200);
  EXPECT_EQ(Scenes::FindNode("timerText")->Need<Label>()->Text().substr(0, 6), "07:59:");
}
