#include "accounts/PlatformProgress.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Game.h"
#include "Purse.h"
#include "accounts/LoginHandler.h"
#include "accounts/popups/DataConflictPopup.h"
#include "browse/opening/ChapterLauncher.h"
#include "engine/app/App.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "state/StoreConstants.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
namespace fs = std::filesystem;
using G = GameConstants;

// A new phone of somebody who had 9,000 coins and was in story 12 on their old one.
class PlatformProgressTest : public testing::Test {
 protected:
  PlatformProgressTest() { fs::remove_all(folder); }
  ~PlatformProgressTest() override { fs::remove_all(folder); }

  std::string NewPhone(const std::string& name) const {
    fs::path phone = folder / name;
    fs::create_directories(phone / "games");
    std::ofstream(phone / "games/player.json") << R"({"signedIn":true})";
    std::ofstream(phone / copy)
        << R"({"text":"{\"keys\":[\"totalCoins\",\"isFirstTimeCoins\",\"keysoptmized\",)"
           R"(\"Started_Story_List\",\"sessionCount\",\"askLocationPermission\"],)"
           R"(\"values\":[\"i9000\",\"i1\",\"i1\",\"s12\",\"i40\",\"i1\"]}"})";
    return phone;
  }
  static void Launch(Game& game, const std::string& platform) {
    game.greets = true;
    game.Launch();
    Settings::Set("service.games", platform);
    Settings::Set("gamesSignedIn", "");
  }
  static DataConflictPopup* Question() {
    return PopupManager::Instance().GetPopupOfType<DataConflictPopup>();
  }
  static bool HasPlace() { return SaveManager::Instance().SaveDataExists("Story155saveDataKey"); }
  static bool CopyIsWhole(const fs::path& phone) {
    DataFiles::Flush();
    std::ifstream file(phone / copy);
    return std::string(std::istreambuf_iterator<char>(file), {}).find("i9000") != std::string::npos;
  }
  // What a player does in each second who wants to read: or stays at home.
  static void Act(Game& game, bool reads) {
    if (Scenes::ActiveName() == "IntroScreen" && !In(Store::Synced).HasKey("askLocationPermission"))
      game.Tap("play");
    if (reads && Scenes::ActiveName() == "_StoriesSelection")
      ChapterLauncher::Launch({155, 1, 1}, {.source = "home"});
    game.Run(1);
  }

  const fs::path folder = fs::temp_directory_path() / fmt::format("talevora-phones-{}", getpid());
  static constexpr const char* copy = "games/TalevoraSaveGame.json";
};

TEST_F(PlatformProgressTest, HoweverTheFirstSessionEnds) {
  for (const char* platform : {"", "8", "never"}) {
    for (bool reads : {false, true}) {
      for (bool killed : {false, true}) {
        std::string name = fmt::format("{}-{}-{}", platform, reads, killed);
        std::vector<std::string> ends;
        {
          Game game(NewPhone(name));
          Launch(game, platform);
          int second = 0;
          for (int end : {1, 3, 5, 10, 20, 60}) {
            while (second < end) Act(game, reads), ++second;
            if (!killed) App::SetInBackground(true);
            DataFiles::Flush();
            ends.push_back(fmt::format("{} after {} s", name, end));
            fs::copy(folder / name, folder / ends.back(), fs::copy_options::recursive);
            if (!killed) App::SetInBackground(false);
          }
        }
        for (const std::string& end : ends) {
          SCOPED_TRACE(end);
          Game game((folder / end).string());
          for (int launch : {1, 2}) {
            Launch(game, "");
            for (int i = 0; i < 12; ++i) Act(game, false);
            EXPECT_TRUE(Question() || StoreConstants::totalCoins >= 9000) << launch;
            EXPECT_TRUE(CopyIsWhole(folder / end)) << launch;
            if (launch == 2 && Question()) {
              Question()->OnYes();
              game.Run(1);
              EXPECT_GE(StoreConstants::totalCoins, 9000);
            }
            game.End();
          }
        }
      }
    }
  }
}

// An answer that comes while somebody reads waits for home, and has the first word there.
TEST_F(PlatformProgressTest, WhoHasBegunAStoryChooses) {
  struct {
    const char* how;
    int coins;
    bool isWholeAfterwards, asksAgain;
  } cases[] = {{"take", 9000, false, false}, {"keep", 750, false, false}, {"back", 750, true, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.how);
    std::string phone = NewPhone(c.how);
    Game game(phone);
    Launch(game, "8");
    for (int i = 0; i < 40; ++i) Act(game, true);
    ASSERT_TRUE(PlatformProgress::IsUndecided());
    EXPECT_FALSE(Question());
    EXPECT_EQ(Scenes::ActiveName(), "Story155");
    SaveManager::Instance().AddSavePoint("here", "");
    SaveManager::Instance().WriteSaveHistory("Story155saveDataKey");
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    ASSERT_EQ(Game::OpenPopups(), std::vector<std::string>{"DataConflictPopup"});
    EXPECT_TRUE(CopyIsWhole(phone));
    std::string how = c.how;
    // Who is cut off before the other progress is on the disk goes on where they were.
    ProgressionData::OnProgressionDataUpdated->Add(Action::Free([] { EXPECT_TRUE(HasPlace()); }));
    how == "take" ? Question()->OnYes() : how == "keep" ? Question()->OnNo() : game.Back();
    game.Run(30);
    EXPECT_EQ(StoreConstants::totalCoins, c.coins);
    EXPECT_EQ(HasPlace(), how != "take");
    Have({c.coins + 1});
    GameData::Save(true);
    game.Run(30);
    EXPECT_EQ(CopyIsWhole(phone), c.isWholeAfterwards);
    EXPECT_EQ(DataFiles::NamesIn("replaced").size(), c.asksAgain ? 0u : 1u);
    game.End();
    Launch(game, "");
    for (int i = 0; i < 12; ++i) Act(game, false);
    EXPECT_EQ(StoreConstants::totalCoins, c.coins + 1);
    EXPECT_EQ(Question() != nullptr, c.asksAgain);
  }
}

// The progress was on the disk, but not yet that it had been taken over.
TEST_F(PlatformProgressTest, WhoIsCutOffWhileTakingItOverIsNotAskedAgain) {
  for (bool takes : {true, false}) {
    SCOPED_TRACE(takes);
    fs::path phone = NewPhone(takes ? "cut off" : "another game");
    Game game(phone);
    Launch(game, "8");
    for (int i = 0; i < 40; ++i) Act(game, true);
    Scenes::Load("_StoriesSelection");
    game.Run(1);
    ASSERT_TRUE(Question());
    DataFiles::Flush();
    fs::copy(phone, folder / "before", fs::copy_options::recursive);
    if (takes) {
      Question()->OnYes();
    } else {
      Have({9000});  // that it is as far says nothing
      GameData::Save(true);
    }
    game.Run(1);
    game.End();
    for (const char* late : {"localgamedata.json", copy})
      fs::copy_file(folder / "before" / late, phone / late, fs::copy_options::overwrite_existing);
    fs::remove_all(folder / "before");
    Launch(game, "never");
    for (int i = 0; i < 12; ++i) Act(game, false);
    Have({9100});
    GameData::Save(true);
    game.End();
    Launch(game, "");
    for (int i = 0; i < 12; ++i) Act(game, false);
    EXPECT_EQ(Question() != nullptr, !takes);
    EXPECT_EQ(StoreConstants::totalCoins, 9100);
  }
}

TEST_F(PlatformProgressTest, WhoIsSignedInKeepsItInTheirAccount) {
  for (const char* cloud : {"", "fail"}) {
    SCOPED_TRACE(fmt::format("the cloud: {}", cloud));
    Game game(NewPhone(fmt::format("signed in {}", cloud)));
    Launch(game, "8");
    for (int i = 0; i < 12; ++i) Act(game, false);
    SocialManager::Instance().Login(SocialManager::Type::F_GOOGLE);
    game.Run(0.5);
    LoginHandler::Resume();
    game.Run(1);
    ASSERT_EQ(*G::FirebaseUserID, SocialManager::Instance().GetUserInfo(SocialManager::Type::F_GOOGLE)->id);
    EXPECT_EQ(StoreConstants::totalCoins, 750);
    Settings::Set("service.cloud", cloud);
    for (int i = 0; i < 50; ++i) Act(game, false);
    for (int launch : {1, 2}) {
      EXPECT_EQ(StoreConstants::totalCoins, 9000) << launch;
      EXPECT_FALSE(Question());
      game.End();
      Launch(game, "");
      Settings::Set("service.cloud", "");
      for (int i = 0; i < 12; ++i) Act(game, false);
    }
  }
}
