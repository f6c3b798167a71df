#include "accounts/AccountProgress.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Game.h"
#include "Purse.h"
#include "accounts/popups/DataConflictPopup.h"
#include "accounts/popups/LoginPopup.h"
#include "browse/settings/SettingsUIScript.h"
#include "engine/app/App.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/sound/Listener.h"
#include "engine/tree/Scenes.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;
namespace fs = std::filesystem;
using G = GameConstants;

// One account, "lena", that Google leads to; what it keeps is a document in the player's own folder.
class AccountProgressTest : public testing::Test {
 protected:
  AccountProgressTest() { Begin(""); }
  ~AccountProgressTest() override {
    game.reset();
    fs::remove_all(folder);
  }

  // A guest with 600 coins, in the middle of a story.
  void Begin(const std::string& cloud) {
    game.reset();
    fs::remove_all(folder);
    fs::create_directories(folder);
    Write("accounts.json",
          R"({"accounts":[{"id":"lena","name":"Lena","providers":["google.com"]}],"current":""})");
    if (!cloud.empty()) Write(document, cloud);
    game = std::make_unique<Game>(folder.string());
    GoHome(*game);
    Have({600});
    G::AddStoryToStartedOnce(155);
    G::SetLevelProgress(155, 2, LevelProgress::TYPE::UNLOCK);
    SaveManager::Instance().AddSavePoint("here", "");
    SaveManager::Instance().WriteSaveHistory("Story155saveDataKey");
    GameData::Save(true);
    game->Run(0.2);
    DataFiles::Flush();
  }
  static void GoHome(Game& game) {
    game.Launch();
    game.GoHome();
  }
  void Write(const std::string& name, const std::string& text) {
    fs::create_directories((folder / name).parent_path());
    std::ofstream(folder / name) << text;
  }
  std::string Read(const std::string& name) const {
    DataFiles::Flush();
    std::ifstream file(folder / name);
    return {std::istreambuf_iterator<char>(file), {}};
  }
  int CloudCoins() const {
    Json fields = ParseOutside(Read(document));
    return fields.is_object() ? fields.value("totalCoins", -1) : -1;
  }
  void SignIn() {
    auto* popup = PopupManager::Instance().Open<LoginPopup>("LoginPopup");
    popup->SetInfo(nullptr);
    popup->Show();
    game->Run(0.5);
    game->Tap("google");
  }
  void InSettings(const char* button, const char* answer = "") {
    PopupManager::Instance().CloseAllPopups();
    game->Run(0.5);
    PopupManager::Instance().Open<SettingsUIScript>("SettingsPopup")->Show();
    game->Run(0.5);
    game->Tap(button);
    game->Run(0.5);
    if (*answer) game->Tap(answer);
    game->Run(1);
  }
  static std::string Open() { return fmt::format("{}", fmt::join(Game::OpenPopups(), ", ")); }

  const fs::path folder = fs::temp_directory_path() / fmt::format("talevora-account-{}", getpid());
  const std::string document = "cloud/userdata/lena.json";
  std::unique_ptr<Game> game;
};

// What the player has afterwards. The other side is never lost: it is kept as it was.
TEST_F(AccountProgressTest, EveryWayOfSigningIn) {
  const std::string rich = R"({"totalCoins":9000,"isFirstTimeCoins":1,"keysoptmized":1,"ingamesound":"off"})";
  const std::string opened =
      R"({"totalCoins":9000,"isFirstTimeCoins":1,"keysoptmized":1,"ingamesound":"off","sessions":2})";
  const std::string richer = R"({"totalCoins":9500,"isFirstTimeCoins":1,"keysoptmized":1})";
  struct {
    const char* what;
    std::string cloud, service, mode, answer, meanwhile;
    int coins, inCloud;
    bool isSignedIn;
    const char* kept;  // of what gave way
  } cases[] = {
      {"first account", "", "", "", "", "", 600, 600, true, ""},
      {"takes the account's", rich, "", "", "strong", "", 9000, 9000, true, "600"},
      {"keeps the device's", rich, "", "", "keep", "", 600, 600, true, "9000"},
      {"closes the question", rich, "", "", "back", "", 600, 9000, false, ""},
      {"refused by the provider", rich, "google.com", "fail", "", "", 600, 9000, false, ""},
      {"changed their mind", rich, "google.com", "cancel", "", "", 600, 9000, false, ""},
      {"the provider never answers", rich, "google.com", "never", "", "", 600, 9000, false, ""},
      {"the account cannot be read", rich, "cloud", "fail", "", "", 600, 9000, false, ""},
      {"the account never answers", rich, "cloud", "never", "", "", 600, 9000, false, ""},
      {"another device meanwhile", rich, "", "", "keep", richer, 9500, 9500, true, "600"},
      {"another device opened meanwhile", rich, "", "", "strong", opened, 9000, 9000, true, "600"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    Begin(c.cloud);
    if (!c.service.empty()) Settings::Set("service." + c.service, c.mode);
    SignIn();
    game->Run(c.mode == "never" ? 20 : 1);
    if (!c.answer.empty()) {
      ASSERT_TRUE(PopupManager::Instance().GetPopupOfType<DataConflictPopup>()) << Open();
      if (!c.meanwhile.empty()) Write(document, c.meanwhile);
      auto answer = [&](const std::string& how) {
        auto* question = PopupManager::Instance().GetPopupOfType<DataConflictPopup>();
        how == "strong" ? question->OnYes() : how == "keep" ? question->OnNo() : game->Back();
        game->Run(1);
      };
      answer(c.answer);
      auto* again = PopupManager::Instance().GetPopupOfType<DataConflictPopup>();
      EXPECT_EQ(again != nullptr, c.meanwhile == richer) << "what counts is another now";
      if (again) answer("strong");
    }
    game->Run(1);
    EXPECT_EQ(StoreConstants::totalCoins, c.coins);
    EXPECT_EQ(CloudCoins(), c.inCloud);
    EXPECT_EQ(Listener::Volume(), c.coins == 9000 ? 0 : 1);
    EXPECT_EQ(GameManager::GetFirebaseLoggedInPlatform() != SocialManager::Type::NONE, c.isSignedIn);
    EXPECT_EQ(*G::FirebaseUserID == "lena", c.isSignedIn);
    std::string kept;
    for (const std::string& name : DataFiles::NamesIn("replaced")) kept += Read("replaced/" + name);
    EXPECT_EQ(kept.empty(), !*c.kept);
    EXPECT_NE(kept.find(std::string("i") + c.kept), *c.kept ? kept.npos : 0) << kept;
    bool goesOn = c.coins == 600;
    EXPECT_EQ(SaveManager::Instance().SaveDataExists("Story155saveDataKey"), goesOn) << "the story's place";
    // And it stays so.
    game->End();
    GoHome(*game);
    EXPECT_EQ(StoreConstants::totalCoins, c.coins);
  }
}

// The game ends after each frame of a sign-in in which the player would choose the device's progress.
TEST_F(AccountProgressTest, AKillDuringASignInLosesNothing) {
  Begin(R"({"totalCoins":9000,"isFirstTimeCoins":1,"keysoptmized":1})");
  fs::path copies = folder.string() + "-killed";
  fs::remove_all(copies);
  std::vector<fs::path> moments;
  auto watch = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      game->Run(1 / 60.0);
      DataFiles::Flush();
      moments.push_back(copies / std::to_string(moments.size()));
      fs::create_directories(copies);
      fs::copy(folder, moments.back(), fs::copy_options::recursive);
    }
  };
  SignIn();
  watch(6);
  game->Run(1);
  PopupManager::Instance().GetPopupOfType<DataConflictPopup>()->OnNo();
  watch(8);
  game->End();
  for (const fs::path& moment : moments) {
    SCOPED_TRACE(moment.filename());
    Game killed(moment.string());
    killed.greets = true;
    GoHome(killed);
    EXPECT_EQ(StoreConstants::totalCoins, 600);
    killed.Run(1);
    auto* question = PopupManager::Instance().GetPopupOfType<DataConflictPopup>();
    std::ifstream file(moment / document);
    std::string cloud{std::istreambuf_iterator<char>(file), {}};
    EXPECT_EQ(cloud.find("9000") != cloud.npos, question != nullptr) << cloud;
    EXPECT_EQ(*G::FirebaseUserID == "lena", !question);
  }
  fs::remove_all(copies);
}

TEST_F(AccountProgressTest, WhoSignsOutAndInAgainGoesOn) {
  SignIn();
  game->Run(1);
  for (bool playedElsewhere : {false, true}) {
    InSettings("signOut", "yes");
    EXPECT_EQ(GameManager::GetFirebaseLoggedInPlatform(), SocialManager::Type::NONE);
    Have({500});
    GameData::Save(true);
    EXPECT_EQ(CloudCoins(), 600);
    game->End();
    GoHome(*game);
    EXPECT_EQ(StoreConstants::totalCoins, 500);
    if (playedElsewhere) Write(document, R"({"totalCoins":700})");
    InSettings("google");
    EXPECT_EQ(PopupManager::Instance().GetPopupOfType<DataConflictPopup>() != nullptr, playedElsewhere);
    EXPECT_EQ(CloudCoins(), playedElsewhere ? 700 : 500);
    Have({600});
    GameData::Save(true);
    game->Run(0.5);
  }
}

// Somebody else has played here meanwhile: their progress doesn't quietly become hers.
TEST_F(AccountProgressTest, WhoComesBackAfterAnotherPlayerIsAsked) {
  Write("accounts.json", R"({"accounts":[{"id":"lena","name":"Lena","providers":["google.com"]},
                             {"id":"otto","name":"Otto","providers":["facebook.com"]}],"current":""})");
  Write("cloud/userdata/otto.json", R"({"totalCoins":50,"isFirstTimeCoins":1,"keysoptmized":1})");
  game->End();
  GoHome(*game);
  auto question = [] { return PopupManager::Instance().GetPopupOfType<DataConflictPopup>(); };
  InSettings("google");
  InSettings("signOut", "yes");
  InSettings("facebook");
  ASSERT_TRUE(question());
  question()->OnYes();
  game->Run(1);
  EXPECT_EQ(StoreConstants::totalCoins, 50);
  InSettings("signOut", "yes");
  InSettings("google");
  EXPECT_TRUE(question());
  EXPECT_EQ(CloudCoins(), 600);
}

// Only the button tries again, with the same provider.
TEST_F(AccountProgressTest, AFailedSignInIsTriedAgain) {
  for (const char* way : {"back", "okay"}) {
    PopupManager::Instance().CloseAllPopups();
    game->Run(0.5);
    Settings::Set("service.google.com", "fail");
    SignIn();
    game->Run(1);
    ASSERT_TRUE(Contains(Game::Texts(), TextLocalization::Get("sign_in_error_main_text")));
    Settings::Set("service.google.com", "");
    bool triesAgain = way == std::string("okay");
    triesAgain ? game->Tap(way) : game->Back();
    game->Run(1);
    EXPECT_EQ(GameManager::GetFirebaseLoggedInPlatform() != SocialManager::Type::NONE, triesAgain);
  }
}

TEST_F(AccountProgressTest, OnlyTheWelcomeComesOverTheSettings) {
  LoginRewardsPopup::SetLastClaimDate(LoginRewardsPopup::Today().AddDays(-1));
  game->Tap("settings");
  game->Run(0.5);
  game->Tap("google");
  game->Run(2);
  EXPECT_EQ(Open(), "SettingsPopup, WelcomePopup");
  game->Back();
  game->Run(1);
  EXPECT_EQ(Open(), "SettingsPopup");
}

TEST_F(AccountProgressTest, AnAccountIsDeletedFirstAndReportedAfterwards) {
  SignIn();
  game->Run(1);
  for (const char* service : {"fail", ""}) {
    PopupManager::Instance().CloseAllPopups();
    game->Run(0.5);
    Settings::Set("service.signin", service);
    auto* popup = PopupManager::Instance().Open<SettingsUIScript>("SettingsPopup");
    popup->Show();
    game->Run(0.5);
    game->Tap("deleteAccount");
    game->Run(0.5);
    game->Tap("yes");
    game->Run(1);
    bool isDeleted = !*service;
    EXPECT_TRUE(Contains(Game::Texts(),
                         TextLocalization::Get(isDeleted ? "delete_account_done" : "delete_account_failed")));
    EXPECT_EQ(GameManager::GetFirebaseLoggedInPlatform() == SocialManager::Type::NONE, isDeleted);
    EXPECT_EQ(CloudCoins(), isDeleted ? -1 : 600);
  }
  game->End();
  GoHome(*game);
  EXPECT_EQ(StoreConstants::totalCoins, 600) << "what was played stays here";
}
