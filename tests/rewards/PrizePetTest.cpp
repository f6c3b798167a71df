#include <fmt/ranges.h>

#include <fstream>

#include "Errors.h"
#include "engine/files/Bundle.h"
#include "rewards/RewardGameTest.h"
#include "rewards/pet/PetFigure.h"
#include "rewards/pet/PetJar.h"
#include "rewards/pet/PrizePetManager.h"
#include "rewards/pet/ProgressiveRewardsPopup.h"
#include "rewards/pet/ProgressiveRewardsUI.h"
#include "services/Analytics.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/lines/AutoPlay.h"
#include "story/menus/AnswerMenu.h"
#include "story/menus/MenuOption.h"
#include "story/saves/SaveManager.h"

using namespace engine;
using namespace vym;

class PrizePetTest : public RewardGameTest {
 protected:
  static void Fill(int coins) {
    Place{155}.MakeCurrent();
    PetJar::Take(PetJar::Coins() - coins);
  }
  void OpenJar() {
    if (Scenes::ActiveName() != "Story155") {
      Scenes::Load("Story155");
      game.Run(3);
    }
    game.Tap("prizePet");
    game.Run(1);
  }
  static std::vector<std::string> Events(const std::string& name, const std::string& key) {
    std::vector<std::string> values;
    for (const auto& event : *services::Analytics::events) {
      for (const auto& parameter : event.parameters) {
        auto* text = std::get_if<std::string>(&parameter.value);
        if (event.name == name && parameter.name == key && text) values.push_back(*text);
      }
    }
    return values;
  }
};

TEST_F(PrizePetTest, SavesCoinsOnceAtCertainSavePoints) {
  auto awarded = [](const Place& chapter) {
    chapter.MakeCurrent();
    std::vector<int> at;
    for (int count = 1; count <= 10; ++count) {
      if (PetJar::Award(count) > 0) at.push_back(count);
    }
    return at;
  };
  EXPECT_EQ(awarded({155, 1, 1}), (std::vector{2, 5, 8}));
  EXPECT_EQ(awarded({155, 2, 1}), (std::vector{2, 5, 8}));  // the third, counted across parts
  EXPECT_EQ(awarded({155, 2, 2}), (std::vector{2, 5}));
  EXPECT_EQ(awarded({155, 1, 1}), std::vector<int>()) << "read again";
  EXPECT_EQ(PetJar::Coins(), 8 * 100);
  awarded({12, 1, 3});
  EXPECT_EQ(In(Store::Synced).GetString("progressiverewards_12", ""),
            R"({"progressList":["3_0_2","3_0_5","3_0_8"]})");
  EXPECT_EQ(PetJar::Coins(), 3 * 100) << "another pet, another jar";

  Place{155, 1, 2}.MakeCurrent();
  std::vector<std::string> rows;
  for (int savePoint : {2, 5, 8}) {
    Fill(savePoint == 5 ? 430 : savePoint == 2 ? 380 : 530);
    Place{155, 1, 2}.MakeCurrent();
    PetJar::Award(savePoint);
    rows.push_back(fmt::format("{} {}% {}", PetJar::Coins(), PetJar::Percent(), PetJar::Claimable()));
  }
  EXPECT_EQ(rows, (std::vector<std::string>{"480 96% 0", "530 100% 500", "630 100% 500"}));
  auto told = Events("story_progressive_reward_progress", "bank_full");
  EXPECT_EQ(std::vector(told.end() - 3, told.end()), (std::vector<std::string>{"no", "yes", "overflowed"}));
}

// A table, the way out by what it pays; the jar keeps its rest, and nothing is paid twice, on the disk too.
TEST_F(PrizePetTest, AFullJarIsPaidOnceWhicheverWayThePopupEnds) {
  const struct {
    const char* name;
    std::function<void()> leave;
    int paid;
  } ways[] = {{"collect, twice",
               [this] {
                 game.Tap("claim");
                 if (auto* popup = Scenes::Find<ProgressiveRewardsPopup>()) popup->OnClaim();
               },
               500},
              {"double it",
               [this] {
                 game.Tap("double");
                 game.WatchAd();
               },
               1000},
              {"close", [this] { game.Tap("close"); }, 500},
              {"back key, twice",
               [this] {
                 game.Back();
                 game.Back();
               },
               500},
              {"another scene", [] { Scenes::Load("_StoriesSelection"); }, 0}};
  for (const auto& way : ways) {
    SCOPED_TRACE(way.name);
    Fill(530);
    int before = StoreConstants::totalCoins;
    OpenJar();
    way.leave();
    PassAd();
    game.Run(4);
    EXPECT_EQ(Scenes::Find<ProgressiveRewardsPopup>(), nullptr);
    EXPECT_EQ(StoreConstants::totalCoins - before, way.paid);
    Place{155}.MakeCurrent();
    EXPECT_EQ(PetJar::Coins(), way.paid > 0 ? 30 : 530);
    GameData::Save(true);
    Kill();
    Place{155}.MakeCurrent();
    EXPECT_EQ(PetJar::Coins(), way.paid > 0 ? 30 : 530);
    EXPECT_EQ(StoreConstants::totalCoins - before, way.paid);
  }
}

TEST_F(PrizePetTest, TwoTitlesTakeTurns) {
  Fill(320);
  for (const char* title :
       {"Somebody is saving for you", "The jar is filling up", "Somebody is saving for you"}) {
    OpenJar();
    EXPECT_EQ(std::ranges::count(Game::Texts(), title), 1) << fmt::format("{}", Game::Texts());
    game.Back();
    game.Run(1);
  }
}

// What a new player meets, once: the pet itself, and later what a full jar means.
TEST_F(PrizePetTest, IntroducesItselfOnce) {
  In(Store::Synced).DeleteKey("progression_reward_ftue", false);
  In(Store::Device).DeleteKey("prizepet_howtoplay_shown", false);
  Fill(500);
  Scenes::Load("Story155");
  std::vector<std::string> met;
  for (int seconds = 0; seconds < 60; ++seconds) {
    game.Run(1);
    for (const std::string& popup : Game::OpenPopups()) {
      if (!popup.starts_with("Progressive")) continue;  // the chapter's card
      met.push_back(popup);
      game.Tap(popup.ends_with("FTUE") ? "read" : "elsewhere");
      game.Run(1);
    }
  }
  EXPECT_EQ(met, (std::vector<std::string>{"ProgressiveRewardsPopupToast", "ProgressiveRewardsPopupFTUE"}));
}

// Neither in the middle of a word nor over a question.
TEST_F(PrizePetTest, SpeaksOnlyWhileALineStandsThere) {
  In(Store::Synced).DeleteKey("progression_reward_ftue", false);
  In(Store::Device).DeleteKey("prizepet_howtoplay_shown", false);
  AutoPlay::AutoPlaySpeed = 1.f;
  Fill(500);
  Scenes::Load("Story155");
  auto popups = [this](double seconds) {
    game.Run(seconds);
    return Game::OpenPopups();
  };
  EXPECT_EQ(popups(6), std::vector<std::string>()) << "the line is still written";
  EXPECT_EQ(popups(6), std::vector<std::string>{"ProgressiveRewardsPopupToast"});
  game.Tap("elsewhere");
  for (int taps = 0; taps < 100 && !AnswerMenu::Waiting(); ++taps) {
    Finger::Tap(Vec2{540, 1200});
    game.Run(0.3);
  }
  EXPECT_EQ(popups(9), std::vector<std::string>()) << "a question is open";
  ASSERT_TRUE(AnswerMenu::Waiting());
  Finger::Tap(Scenes::Find<MenuOption>()->node);
  EXPECT_EQ(popups(10), std::vector<std::string>{"ProgressiveRewardsPopupFTUE"});
}

// A second coin fell into it while the first still waited for the end of the line.
TEST_F(PrizePetTest, TellsOnceThatTheJarIsFull) {
  In(Store::Device).DeleteKey("prizepet_howtoplay_shown", false);
  AutoPlay::AutoPlaySpeed = 1.f;
  Fill(500);
  Scenes::Load("Story155");
  game.Run(1);
  SaveManager::OnSavePointAdded->Raise(2);
  game.Run(11);
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"ProgressiveRewardsPopupToast"});
  game.Back();
  game.Run(3);
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>());
}

TEST_F(PrizePetTest, ComesAliveOutOfItsBundleOnly) {
  auto comes = [this](int story) {
    std::optional<bool> alive;
    auto& pets = PrizePetManager::Instance();
    for (int i = 0; i < 2; ++i) {  // who asks while it is on its way gets it too
      pets.RequestPetAnimationBundleDownload(story, {&pets, [&](Template pet) { alive = bool(pet); }});
    }
    game.RunUntil([&] { return alive.has_value(); }, 20, "the pet");
    return *alive;
  };
  game.SetNetwork(false);
  EXPECT_TRUE(comes(155)) << "ships";
  EXPECT_FALSE(comes(12)) << "is downloaded";
  EXPECT_FALSE(comes(138)) << "has none";
  game.SetNetwork(true);
  EXPECT_TRUE(comes(12));

  // Another bundle than the one that was announced.
  std::filesystem::path other = folder / "other/ScriptableObjects";
  std::filesystem::create_directories(other);
  std::ofstream(other / "PrizePetAnimations.json")
      << R"({"animationVersions": [{"petName": "fern", "environment": "live", "bundleVersion": 1, "digest": "00"}]})";
  auto announced = Resources::Folder(folder / "other");
  Resources::Mount(announced);
  EXPECT_FALSE(comes(162));
  ExpectErrors("is another than the one that was announced");
  Resources::Unmount(announced);
  EXPECT_TRUE(comes(162));
}
