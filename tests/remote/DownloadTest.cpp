#include <gtest/gtest.h>

#include <fstream>

#include "Errors.h"
#include "Game.h"
#include "Purse.h"
#include "Told.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/app/App.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "engine/files/Bundle.h"
#include "engine/files/BundleCache.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/tree/Scenes.h"
#include "flow/Block.h"
#include "flow/Flowchart.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "remote/downloads/DownloadManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/saves/SaveManager.h"

using namespace engine;
using namespace vym;
namespace fs = std::filesystem;
using G = GameConstants;

namespace {

constexpr Place first{162, 1, 1}, second{162, 1, 2};
constexpr const char* home = "_StoriesSelection";

struct DownloadTest : testing::Test {
  DownloadTest() {
    game.Launch();
    GoHome();
  }
  void GoHome() {
    game.WaitFor("IntroScreen");
    Have({20, Reward::Type::MOVE});
    Scenes::Load(home);
    game.Run(1);
  }
  void Play(const Place& chapter = first) {
    G::isMovesGiven.Of(162) = true;  // it has introduced itself
    StoryPlayHandler::OnPlayStory(chapter, "chapter_list");
    game.Run(0.5);
  }
  bool IsReady() const { return Contains(Game::Texts(), std::string("Download Complete")); }
  void PlayWhenReady(double longest) {
    game.RunUntil([this] { return IsReady(); }, longest, "the story");
    game.Run(0.6);
    game.Tap("play");
  }
  // With its pictures, or it does not count.
  static void ExpectChapter(Game& game, const std::string& place) {
    game.WaitFor("Story162");
    game.Run(5);
    auto* background = Scenes::FindNode("Background")->Get<SpriteRenderer>();
    EXPECT_EQ(background->GetSprite().Name(), place);
  }
  static void Tell(const std::string& setting, const std::string& value) { Settings::Set(setting, value); }

  Game game;
};

// What happens while the story comes, and whether the player has to be asked.
struct Trouble {
  const char* name;
  const char* rate;
  void (*during)(Game& game);
  bool asks;
};
const Trouble troubles[] = {
    {"none", "", [](Game&) {}, false},
    {"a slow network", "500000", [](Game&) {}, false},
    {"a stall that ends in time", "500000",
     [](Game& game) {
       Settings::Set("server.stallsAt", "400000");
       game.Run(20);
     },
     false},
    {"a stall", "500000",
     [](Game& game) {
       Settings::Set("server.stallsAt", "400000");
       game.Run(30);
     },
     true},
    {"a network that goes and comes back", "500000",
     [](Game& game) {
       game.Run(1);
       game.SetNetwork(false);
       game.Run(1);
     },
     true},
    {"a server that refuses", "500000",
     [](Game& game) {
       Settings::Set("server.refuses", "true");
       game.Run(20);
     },
     true},
    {"damaged files", "500000",
     [](Game& game) {
       Settings::Set("server.damages", "true");
       game.Run(40);
     },
     true},
};

}  // namespace

TEST_F(DownloadTest, AStoryBeginsWithItsPicturesWhateverHappensOnTheWay) {
  for (const Trouble& trouble : troubles) {
    SCOPED_TRACE(trouble.name);
    AssetBundleDownloadHelper::ResetStoryDownloadState(162);
    int coins = StoreConstants::totalCoins;
    Tell("server.rate", trouble.rate);
    Play();
    EXPECT_EQ(Scenes::ActiveName(), "DownloadWAMScreen_2");
    trouble.during(game);
    EXPECT_EQ(Contains(Game::OpenPopups(), std::string("DownloadRetryPopup")), trouble.asks);
    for (const char* setting : {"server.stallsAt", "server.refuses", "server.damages"}) Tell(setting, "");
    game.SetNetwork(true);
    if (trouble.asks) game.Tap("retry");
    PlayWhenReady(60);
    ExpectChapter(game, "NightDesk-Night");
    EXPECT_EQ(StoreConstants::totalCoins, coins + 75);
    Scenes::Load(home);
    game.Run(1);
  }
  ExpectErrors("is damaged: its digest is wrong");
}

TEST_F(DownloadTest, WhatCannotComeSaysWhyAndLeadsBack) {
  game.SetNetwork(false);
  Play();
  EXPECT_TRUE(Contains(Game::OpenPopups(), std::string("OkayEmoticonPopup")));
  EXPECT_EQ(Scenes::ActiveName(), home);
  game.SetNetwork(true);
  Tell("freeSpace", "199");
  game.Launch();
  GoHome();
  Tell("freeSpace", "199");
  Play();
  EXPECT_TRUE(Contains(Game::OpenPopups(), std::string("CharacterOkPopup")));
  EXPECT_EQ(Scenes::ActiveName(), home);
  EXPECT_EQ(StoreConstants::totalMoves, 20);
  game.Tap("okay");

  // The disk fills while it comes.
  Tell("freeSpace", "200");
  Tell("server.rate", "1000000");
  Play();
  EXPECT_EQ(Scenes::ActiveName(), "DownloadWAMScreen_2");
  Tell("freeSpace", "0");
  game.Run(10);
  EXPECT_TRUE(Contains(Game::OpenPopups(), std::string("CharacterOkPopup")));
  game.Tap("okay");
  game.Run(1);
  EXPECT_EQ(Scenes::ActiveName(), home);
}

TEST_F(DownloadTest, StoppedInTheMiddleItGoesOnWhereItWas) {
  Tell("server.rate", "200000");
  Play();
  game.Run(3);
  game.Back();
  EXPECT_TRUE(Contains(Game::OpenPopups(), std::string("LeaveGamePopup")));
  game.Tap("Yes");
  game.Run(1);
  EXPECT_EQ(Scenes::ActiveName(), home);
  EXPECT_FALSE(DownloadManager::Instance().IsUnderWay());
  EXPECT_EQ(::Told("download_story_cancel"), 1);
  std::string part = BundleCache::PathOf(StoryBundle{162}.Name(), StoryBundle::version) + ".part";
  EXPECT_NEAR(double(fs::file_size(part)), 600'000, 200'000) << "this much needs not come again";

  // Ended at some moment, the game begins anew and finds nothing half done.
  for (double moment : {0.02, 1.0, 7.0}) {
    Tell("server.rate", "500000");
    Play();
    game.Run(moment);
    game.Launch();
    GoHome();
  }
  Play();
  PlayWhenReady(60);
  ExpectChapter(game, "NightDesk-Night");
}

TEST_F(DownloadTest, TheNextChapterComesWhileOneReads) {
  Play();
  PlayWhenReady(10);
  ExpectChapter(game, "NightDesk-Night");
  EXPECT_FALSE(AssetBundleDownloadHelper::IsHere(second));
  Tell("server.rate", "100000");
  game.Run(100);
  EXPECT_TRUE(AssetBundleDownloadHelper::IsHere(second));
  EXPECT_FALSE(AssetBundleDownloadHelper::IsHere({162, 1, 3})) << "one for each chapter that is read";
  Scenes::Load(home);
  game.Run(1);
  Play(second);
  game.Run(0.5);
  EXPECT_EQ(Scenes::ActiveName(), home) << "behind the card, not on the download screen";
  ExpectChapter(game, "BedEleven-Night");
}

// Whole, but not the story: fetched once more, and then the player is told.
TEST_F(DownloadTest, TheWrongContentDoesNotStay) {
  const std::string scene = "Scenes/Story162.xml", chapter = "Stories/Story162/Chapter1.xml";
  const std::map<std::string, std::string> wrong[] = {
      {{"Backgrounds/Other.txt", ""}}, {{scene, "<Sce"}, {chapter, "<Node/>"}}, {{scene, "<Scene/>"}}};
  std::string path = BundleCache::PathOf(StoryBundle{162}.Name(), StoryBundle::version);
  for (const auto& files : wrong) {
    AssetBundleDownloadHelper::ResetStoryDownloadState(162);
    Play();
    PlayWhenReady(10);
    Scenes::Load(home);
    game.Run(1);
    std::ofstream(path, std::ios::binary) << Bundle::Pack(files);
    Play();
    PlayWhenReady(20);
    ExpectChapter(game, "NightDesk-Night");
    Scenes::Load(home);
    game.Run(1);
  }
  // The server has nothing better.
  fs::path server = fs::temp_directory_path() / fmt::format("talevora-server-{}", getpid());
  fs::copy(Settings::Address("contentServer").substr(7), server, fs::copy_options::recursive);
  Settings::Set("contentServer", "file://" + server.string());
  for (const auto& file : fs::recursive_directory_iterator(server)) {
    if (file.path().filename() == StoryBundle{162}.Name())
      std::ofstream(file.path(), std::ios::binary) << Bundle::Pack(wrong[0]);
  }
  AssetBundleDownloadHelper::ResetStoryDownloadState(162);
  Play();
  game.Run(20);
  EXPECT_TRUE(Contains(Game::OpenPopups(), std::string("DownloadRetryPopup")));
  EXPECT_FALSE(fs::exists(path));
  ExpectErrors("is damaged: it does not hold the story");
  fs::remove_all(server);
}

// The reader goes on where they were, or, when that place is gone, at the chapter's beginning.
TEST_F(DownloadTest, ThePlaceInAChapterOutlivesItsContent) {
  Play();
  PlayWhenReady(10);
  ExpectChapter(game, "NightDesk-Night");
  SaveManager& saves = SaveManager::Instance();
  for (const char* place : {"Seven", "No longer there"}) {
    SCOPED_TRACE(place);
    saves.AddSavePoint(place, "");
    saves.WriteSaveHistory("Story162saveDataKey");
    int points = saves.NumSavePoints();
    Scenes::Load(home);
    game.Run(1);
    AssetBundleDownloadHelper::ResetStoryDownloadState(162);
    Play();
    PlayWhenReady(10);
    game.WaitFor("Story162");
    game.Run(5);
    bool isKnown = std::string(place) == "Seven";
    EXPECT_EQ(saves.NumSavePoints(), isKnown ? points : 1);
    EXPECT_TRUE(flow::Flowchart::Active().at(0)->FindBlock(isKnown ? place : "Start")->IsExecuting());
  }
}

TEST_F(DownloadTest, NewerContentReplacesTheOld) {
  Play();
  PlayWhenReady(10);
  AssetBundleDownloadHelper::UpdateABDowndloadState();
  EXPECT_TRUE(AssetBundleDownloadHelper::IsHere(first));
  PersistantStoryConfig record = *StoryConfigManager::ShippedRecord(162);
  record.version += 1;
  record.abVersion = "newer";
  GameData::storyConfigManager->OnStoryConfigDownloadComplete(record);
  EXPECT_FALSE(AssetBundleDownloadHelper::IsHere(first));
}
