#include <gtest/gtest.h>

#include <fstream>

#include "Errors.h"
#include "Game.h"
#include "Purse.h"
#include "accounts/popups/DataConflictPopup.h"
#include "accounts/popups/LoginPopup.h"
#include "browse/opening/ChapterPrice.h"
#include "chapter/end/FinishedChapter.h"
#include "engine/app/App.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;
namespace fs = std::filesystem;
using G = GameConstants;

// A phone and a tablet of one player, with one account. One of them is in use at a time.
class TwoDevicesTest : public testing::Test {
 protected:
  TwoDevicesTest() { Begin(); }
  ~TwoDevicesTest() override {
    game.reset();
    fs::remove_all(folder);
  }

  // One chapter was read, and both know it.
  void Begin() {
    game.reset();
    fs::remove_all(folder);
    fs::create_directories(folder / "cloud");
    for (const char* device : {"phone", "tablet"}) {
      fs::create_directories(folder / device);
      fs::create_directory_symlink(folder / "cloud", folder / device / "cloud");
      std::ofstream(folder / device / "accounts.json")
          << R"({"accounts":[{"id":"lena","name":"Lena","providers":["google.com"]}],"current":""})";
      Open(device);
      auto* popup = PopupManager::Instance().Open<LoginPopup>("LoginPopup");
      popup->SetInfo(nullptr);
      popup->Show();
      game->Run(0.5);
      game->Tap("google");
      game->Run(1);
      if (Question()) Question()->OnYes();
      game->Run(1);
      if (device == std::string("phone")) Read(1);
    }
    ASSERT_EQ(Chapters(), 1);
  }
  void Open(const std::string& device, const std::string& cloud = "") {
    game.reset();
    game = std::make_unique<Game>((folder / device).string());
    game->Launch();
    Settings::Set("service.cloud", cloud);
    game->WaitFor("IntroScreen");
    GoHome();
  }
  void GoHome() {
    Scenes::Load("_StoriesSelection");
    game->Run(2);
  }
  static void Begin(const Place& chapter) {
    chapter.MakeCurrent();
    ChapterPrice::Pay(chapter);
    G::SetLevelProgress(chapter.story, chapter.Combined(), LevelProgress::TYPE::PLAYING);
    GameData::Save(true);
  }
  void Read(int chapters) {
    for (int i = 0; i < chapters; ++i) {
      Begin(Place::In(155));
      game->Run(0.5);
      StoreConstants::Earn({150});
      FinishedChapter::KeepBooks();
      game->Run(0.5);
    }
  }
  static int Chapters() { return G::GetLevelProgress(155, LevelProgress::TYPE::COMPLETED); }
  static DataConflictPopup* Question() {
    return PopupManager::Instance().GetPopupOfType<DataConflictPopup>();
  }
  std::string Cloud(const std::string& device = "phone") const {
    DataFiles::Flush();
    std::ifstream file(folder / device / document);
    return {std::istreambuf_iterator<char>(file), {}};
  }
  // The tablet lies open at home while the phone reads two chapters.
  std::string ReadWhileTheTabletLiesOpen() {
    Begin();
    std::string before = Cloud();
    Open("phone");
    Read(2);
    std::string after = Cloud();
    game.reset();
    std::ofstream(folder / document) << before;
    Open("tablet");
    Cloud();
    std::ofstream(folder / document) << after;
    return after;
  }
  void Earn(int coins) {
    StoreConstants::Earn({coins});
    GameData::Save(true);
    game->Run(1);
  }
  void LeaveAndComeBack() {
    App::SetInBackground(true);
    game->Run(1);
    App::SetInBackground(false);
    game->Run(2);
  }
  // What a killed game could leave behind: before the frame, when a write is on its way, and after it.
  void RunAndKeepMoments(const std::string& device) {
    for (double seconds : {0.0, 1 / 60.0}) {
      game->Run(seconds);
      DataFiles::Flush();
      fs::path files = folder / fmt::format("{}-{}", device, moments.size());
      fs::remove_all(files);
      fs::copy(folder / device, files, fs::copy_options::recursive);
      moments.push_back({files, Chapters(), StoreConstants::totalCoins});
    }
  }
  void OpenKilled(size_t moment, size_t cloud) {
    game.reset();
    fs::path device = folder / "killed";
    fs::remove_all(device);
    fs::copy(moments[moment].files, device, fs::copy_options::recursive);
    fs::copy_file(moments[cloud].files / document, device / document, fs::copy_options::overwrite_existing);
    Open("killed");
  }

  struct Moment {
    fs::path files;
    int chapters, coins;
  };
  std::vector<Moment> moments;
  static constexpr const char* document = "cloud/userdata/lena.json";
  const fs::path folder = fs::temp_directory_path() / fmt::format("talevora-devices-{}", getpid());
  std::unique_ptr<Game> game;
};

TEST_F(TwoDevicesTest, WhoeverComesBackLaterErasesNothing) {
  constexpr int someLines = -1;
  struct {
    int phone, tablet;  // chapters, while the phone has no cloud
    bool isAsked;
  } cases[] = {{0, 1, false}, {1, 0, false}, {1, 2, true}, {2, 1, true}, {someLines, 2, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(fmt::format("{} on the phone, {} on the tablet", c.phone, c.tablet));
    Begin();
    Open("phone", "fail");
    if (c.phone == someLines) Begin(Place::In(155));
    Read(c.phone);
    Open("tablet");
    Read(c.tablet);
    Open("phone");
    ASSERT_EQ(Question() != nullptr, c.isAsked);
    if (c.isAsked) c.tablet > c.phone ? Question()->OnYes() : Question()->OnNo();
    game->Run(2);
    int most = std::max(c.phone, c.tablet), coins = 750 + 150 * (1 + most);
    for (const char* device : {"phone", "tablet", "phone"}) {
      Open(device);
      EXPECT_FALSE(Question()) << device;
      EXPECT_EQ(Chapters(), 1 + most) << device;
      EXPECT_EQ(StoreConstants::totalCoins, coins) << device;
    }
  }
  ExpectErrors("the progress in the cloud cannot be read");
}

TEST_F(TwoDevicesTest, WhatLiesOpenSeesWhatTheOtherOneDid) {
  enum class How { ComesBack, NeverLeft, InAChapter, WithoutCloud, PutsOff };
  struct {
    How how;
    bool isAsked;
  } cases[] = {{How::ComesBack, false},
               {How::NeverLeft, true},
               {How::InAChapter, true},
               {How::WithoutCloud, true},
               {How::PutsOff, true}};
  for (const auto& [how, isAsked] : cases) {
    SCOPED_TRACE(int(how));
    std::string phones = ReadWhileTheTabletLiesOpen();
    if (how == How::InAChapter) {
      Scenes::Load("Story155");
      game->Run(3);
      LeaveAndComeBack();
      EXPECT_FALSE(Question());
      EXPECT_EQ(Chapters(), 1);
      Earn(10);
      EXPECT_FALSE(Question());
      GoHome();
    } else if (how == How::WithoutCloud) {
      Settings::Set("service.cloud", "fail");
      LeaveAndComeBack();
      Earn(10);
      EXPECT_FALSE(Question());
      Settings::Set("service.cloud", "");
      Earn(10);
    } else {
      how == How::ComesBack ? LeaveAndComeBack() : Earn(10);
    }
    ASSERT_EQ(Question() != nullptr, isAsked);
    if (isAsked) EXPECT_EQ(Cloud(), phones);
    if (how == How::PutsOff) {
      game->Back();
      Earn(10);
      LeaveAndComeBack();
      GoHome();
      EXPECT_FALSE(Question());
      EXPECT_EQ(*G::FirebaseUserID, "lena");
      EXPECT_EQ(Cloud(), phones);
      Open("tablet");
      ASSERT_TRUE(Question());
    }
    if (isAsked) Question()->OnYes();
    game->Run(2);
    EXPECT_EQ(Chapters(), 3);
    EXPECT_TRUE(Game::OpenPopups().empty()) << fmt::format("{}", fmt::join(Game::OpenPopups(), ", "));
    Earn(10);
    EXPECT_NE(Cloud(), phones) << "it goes on from there";
    Open("phone");
    EXPECT_FALSE(Question());
    EXPECT_EQ(StoreConstants::totalCoins, 750 + 3 * 150 + 10);
  }
}

// Free moves come by themselves, and so does the thank-you for a new version.
TEST_F(TwoDevicesTest, WhoHasOnlyOpenedTheGameIsNotAsked) {
  Open("phone");
  Have({0, Reward::Type::MOVE});
  In(Store::Device).SetString("update_reward", "0.1");
  for (int story : {12, 155}) G::AddStoryToContinuePlaying(story);
  GameData::Save(true);
  game->Run(1);
  game->StayAway(0.5);
  game->Launch();
  Settings::Set("service.cloud", "fail");
  game->WaitFor("IntroScreen");
  GoHome();
  EXPECT_GT(StoreConstants::totalMoves, 0);
  G::AddStoryToContinuePlaying(12);  // a look at where they stopped
  GameData::Save(true);
  game->Run(1);
  Open("tablet");
  G::AddStoryToContinuePlaying(168);
  G::AddtoStoryCompleteList(155);
  Read(1);
  Open("phone");
  EXPECT_FALSE(Question());
  EXPECT_EQ(Chapters(), 2);
  EXPECT_EQ(std::vector<int>(*G::ContinuePlayingList), (std::vector{168, 155, 12}));
  EXPECT_EQ(G::GetCompletedStoryList(), std::vector{155});
  ExpectErrors("the progress in the cloud cannot be read");
}

// The game ends at any moment, and the cloud has taken what was on its way or not.
TEST_F(TwoDevicesTest, WhoHasOneDeviceIsNeverAsked) {
  Open("phone");
  for (int frame = 0; frame < 9; ++frame) {
    if (frame == 1) Begin(Place::In(155));
    if (frame == 4) StoreConstants::Earn({150}), FinishedChapter::KeepBooks();
    if (frame == 5) StoreConstants::Earn({50}), GameData::Save(true);
    RunAndKeepMoments("phone");
  }
  EXPECT_EQ(moments.back().coins, 1100);
  for (size_t i = 0; i + 1 < moments.size(); ++i) {
    for (bool wasTaken : {false, true}) {
      SCOPED_TRACE(fmt::format("moment {}, {}", i, wasTaken));
      OpenKilled(i, i + wasTaken);
      EXPECT_FALSE(Question());
      EXPECT_EQ(Chapters(), moments[i].chapters);
      EXPECT_EQ(StoreConstants::totalCoins, moments[i].coins);
    }
  }
}

TEST_F(TwoDevicesTest, AKillDuringTheChoiceLosesNothing) {
  for (bool takesPhones : {true, false}) {
    std::string phones = ReadWhileTheTabletLiesOpen();
    Earn(10);
    ASSERT_TRUE(Question());
    moments.clear();
    for (int frame = 0; frame < 6; ++frame) {
      if (frame == 1) takesPhones ? Question()->OnYes() : Question()->OnNo();
      RunAndKeepMoments("tablet");
    }
    for (size_t i = 0; i + 1 < moments.size(); ++i) {
      for (bool wasTaken : {false, true}) {
        SCOPED_TRACE(fmt::format("takes the phone's {}, moment {}, {}", takesPhones, i, wasTaken));
        OpenKilled(i, i + wasTaken);
        if (Question()) {
          EXPECT_EQ(Chapters(), 1);
          EXPECT_EQ(Cloud("killed"), phones);
        } else {
          EXPECT_EQ(Chapters(), takesPhones ? 3 : 1);
          EXPECT_FALSE(DataFiles::NamesIn("replaced").empty());
        }
      }
    }
    EXPECT_FALSE(Question()) << "it was decided";
  }
}

TEST_F(TwoDevicesTest, WhatIsPlayedElsewhereDuringTheAnswerIsNotWrittenOver) {
  Json phones = ParseOutside(ReadWhileTheTabletLiesOpen());
  Earn(10);
  ASSERT_TRUE(Question());
  Settings::Set("service.cloud", "1");
  Question()->OnNo();
  game->Run(1.5);  // the answer is on its way
  phones[StoreConstants::totalCoins.Key()] = 5000;
  std::ofstream(folder / document) << phones;
  game->Run(2);
  EXPECT_EQ(Cloud(), phones.dump());
  Open("tablet");
  ASSERT_TRUE(Question());
  Question()->OnYes();
  game->Run(1);
  EXPECT_EQ(StoreConstants::totalCoins, 5000);
}

// Earlier versions did not remember what the cloud had.
TEST_F(TwoDevicesTest, TheFirstLaunchAfterAnUpdateAsksNoNeedlessQuestion) {
  struct {
    int phone, tablet;
    bool isAsked;
  } cases[] = {{1, 0, false}, {0, 1, false}, {1, 3, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(fmt::format("{} on the phone, {} on the tablet", c.phone, c.tablet));
    Begin();
    Open("phone", c.phone > 0 ? "fail" : "");
    Read(c.phone);
    Open("tablet");
    Read(c.tablet);
    game.reset();
    std::string copy = folder / "phone/lastknown/lena.json", text;
    std::getline(std::ifstream(copy), text, '\0');
    Json former = ParseOutside(text);
    ASSERT_EQ(former.erase("inCloud"), 1u);
    std::ofstream(copy) << former;
    Open("phone");
    EXPECT_EQ(Question() != nullptr, c.isAsked);
    if (!c.isAsked) EXPECT_EQ(Chapters(), 2);
  }
  ExpectErrors("the progress in the cloud cannot be read");
}

// This device has lost what it knew. The cloud takes its time, or is there when the player comes back.
TEST_F(TwoDevicesTest, WhoBeginsFromNothingMeanwhileChooses) {
  for (const char* cloud : {"20", "fail"}) {
    for (bool reads : {false, true}) {
      SCOPED_TRACE(fmt::format("{}, {}", cloud, reads));
      Open("tablet");
      game.reset();
      fs::remove_all(folder / "tablet/lastknown");
      Open("tablet", cloud);
      if (cloud == std::string("20")) Settings::Set("service.cloud", "");
      EXPECT_EQ(Chapters(), 0);
      if (reads) {
        G::AddStoryToStartedOnce(155);
        Read(1);
      }
      App::SetInBackground(true);
      game->Run(1);
      Settings::Set("service.cloud", "");
      App::SetInBackground(false);
      game->Run(20);
      ASSERT_EQ(Question() != nullptr, reads);
      if (reads) Question()->OnYes();
      game->Run(1);
      EXPECT_EQ(StoreConstants::totalCoins, 900);
    }
  }
  ExpectErrors("the progress in the cloud cannot be read");
}
