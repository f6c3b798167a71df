/*
 * Launches the game's core again and again on one data folder and checks that progress survives:
 * damaged files, a cloud that fails, answers late or not at all, a change of account and the
 * preferences of an earlier version. Relaunch ends the running game and starts the next on the
 * same files. SignIn prepares a cloud document, which the following launch reads. Tests that look
 * at files themselves call DataFiles::Flush first, because writes may still be waiting.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/file.h>
#include <unistd.h>

#include <fstream>

#include "Purse.h"
#include "Told.h"
#include "accounts/PlatformProgress.h"
#include "accounts/SaveGameManager.h"
#include "devtools/Extras.h"
#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Preferences.h"
#include "services/Analytics.h"
#include "services/CrashReports.h"
#include "services/GameServices.h"
#include "start/GameManager.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "story/saves/SaveManager.h"

using namespace engine;
using namespace vym;
using services::Analytics;
using services::CrashReports;

// The game from its start, in the order in which a player's device sees it.
class LaunchTest : public testing::Test {
 protected:
  // A scene with just the managers that the start needs, so that no screens get in the way.
  LaunchTest()
      : app({{"Scenes/First.xml",
              "<Scene><UIManager/><GameManager/><VymFirebaseInitialize/><VymRemoteConfigHelper/></Scene>"},
             {"ScriptableObjects/android/GameConfig.json", "{}"}}) {}

  void Relaunch(const std::string& cloud = "") {
    app.End();
    app.Launch();
    // Set after the launch and before the first frames, so it holds from the start. It also
    // replaces whatever the test had set before, so a failing cloud lasts until the next Relaunch
    // at most.
    Settings::Set("service.cloud", cloud);
    app.Run(1);
  }
  static int Grants() { return Told("ftue_gamestart_currency_rewards"); }
  std::string File(const std::string& name) const {
    std::ifstream file(app.folder / name);
    return {std::istreambuf_iterator<char>(file), {}};
  }
  // A signed-in player who has 12,000 coins in the cloud.
  std::string SignIn() {
    // The game has to be up before anybody can sign in, and the document's name needs the id that
    // signing in yields.
    app.Run(1);
    auto& accounts = SocialManager::Instance();
    accounts.Login(SocialManager::Type::F_GOOGLE);
    app.Run(0.1);
    std::string id = accounts.GetUserInfo(SocialManager::Type::F_GOOGLE)->id;
    GameManager::SetUserId(id);
    document = "cloud/userdata/" + id + ".json";
    // Written behind the running game's back: the 12,000 coins show up with the next launch, not
    // now.
    DataFiles::Write(document, R"({"totalCoins":12000,"isFirstTimeCoins":1,"keysoptmized":1})");
    return id;
  }

  TestApp app;
  std::string document;
};

TEST_F(LaunchTest, TheFirstOneGrantsAndTheNextOnesRemember) {
  app.Run(1);
  ASSERT_TRUE(GameManager::GameInitialized);
  EXPECT_EQ(StoreConstants::totalCoins, 750);
  EXPECT_EQ(StoreConstants::totalMoves, 20);
  EXPECT_EQ(StoreConstants::totalDiamonds, 5);
  EXPECT_EQ(Grants(), 1);
  Have({700});
  // Signs that a careless escaping of the text would change on the way to the file and back.
  GameConstants::PlayerName.Of(3) = "50%+1";
  GameData::Save(true);
  std::string id = GameConstants::FirebaseUserID;

  Relaunch();
  EXPECT_EQ(*GameConstants::FirebaseUserID, id);
  EXPECT_EQ(Grants(), 0);
  EXPECT_EQ(StoreConstants::totalCoins, 700);
  EXPECT_EQ(StoreConstants::earnedCoins, 700);
  EXPECT_EQ(*GameConstants::PlayerName.Of(3), "50%+1");

  GameData::Save(true);
  // A second save with another value leaves an older copy behind the file. Either may come back
  // below, 700 or 600, so the check asks for at least 600.
  Have({600});
  GameData::Save(true);
  app.End();
  // Nothing at all, a cut text, bytes that are no text, brackets nested 100,000 deep and a number
  // of 100 million digits. The last two would bring down a reader that recurses or copies without
  // a limit.
  for (const std::string& damage : {std::string(), std::string("{\"keys\":[\"a"), std::string("\x01\xff"),
                                    std::string(100'000, '['), std::string(100'000'000, '7')}) {
    std::ofstream(app.folder / (id + ".json")) << damage;
    app.Launch();
    app.Run(1);
    EXPECT_EQ(Grants(), 0) << damage.substr(0, 9);
    EXPECT_GE(StoreConstants::totalCoins, 600) << damage.substr(0, 9);
    GameData::Save(true);
    // A second save with one more coin gives the next round a sound file and a sound copy again.
    Have({StoreConstants::totalCoins + 1});
    GameData::Save(true);
    app.End();
  }
  ExpectErrors("is damaged");
  app.Launch();
}

// Hearts and the like don't save by themselves.
TEST_F(LaunchTest, WhatAPlayerChangedIsKeptWhenTheyLeave) {
  app.Run(1);
  GameConstants::AddToFavourite(155);
  // No save is called for; the end of the game inside Relaunch has to see to it.
  Relaunch();
  EXPECT_EQ(GameConstants::GetFavoriteStories(), std::vector{155});
}

TEST_F(LaunchTest, ACloudThatCannotBeReadIsNotWrittenTo) {
  SignIn();
  for (const char* cloud : {"fail", "60", "never"}) {
    DataFiles::Flush();
    // Read from disk after the flush, as the state that no failing launch may change.
    std::string before = File(document);
    Relaunch(cloud);
    // Long enough for the start to stop waiting for the cloud and let the player in without it.
    app.Run(12);
    ASSERT_TRUE(GameManager::GameInitialized) << cloud;
    // This save knows nothing of the cloud's 12,000 coins. If it went out, it would replace them
    // with a beginner's progress.
    GameData::Save(true);
    app.Run(5);
    DataFiles::Flush();
    EXPECT_EQ(File(document), before) << cloud;
  }
  ExpectErrors("the progress in the cloud cannot be read");
  // Once it answers, the start from nothing gives way to the real progress.
  Settings::Set("service.cloud", "");
  Relaunch();
  EXPECT_EQ(StoreConstants::totalCoins, 12000);
}

TEST_F(LaunchTest, WhatOtherVersionsKeepInTheCloudIsPassedOver) {
  SignIn();
  // The 1234.0 has to count as a whole number and the nested value has to come through a save
  // unchanged, although this game has no use for it. One entry of the wrong kind is reported and
  // does not stop the others from being read.
  DataFiles::Write(
      document,
      R"({"totalCoins":1234.0,"isFirstTimeCoins":1,"keysoptmized":1,"later":{"a":[1]},"huge":9e99,"no":null})");
  Relaunch();
  EXPECT_EQ(StoreConstants::totalCoins, 1234);
  Have({1200});
  GameData::Save(true);
  app.Run(0.5);
  DataFiles::Flush();
  for (const char* kept : {"\"totalCoins\":1200", "\"later\":{\"a\":[1]}"})
    EXPECT_NE(File(document).find(kept), std::string::npos) << File(document);
  ExpectErrors("of the cloud document failed: a number was expected");
}

TEST_F(LaunchTest, WhatWasPlayedOfflineReachesTheCloudLater) {
  SignIn();
  Relaunch();
  ASSERT_EQ(StoreConstants::totalCoins, 12000);
  // This save still reaches the cloud. The next one fails, which leaves 12,000 coins there and
  // 11,000 on the device.
  GameData::Save(true);
  app.Run(0.5);
  Settings::Set("service.cloud", "fail");
  Have({11000});
  GameData::Save(true);
  app.Run(0.5);

  Relaunch("fail");
  ExpectErrors("the progress in the cloud cannot be read");
  EXPECT_EQ(StoreConstants::totalCoins, 11000);
  Relaunch();
  // The smaller sum wins because it was played later; taking the larger one would give spent coins
  // back.
  EXPECT_EQ(StoreConstants::totalCoins, 11000);
  GameData::Save(true);
  app.Run(0.5);
  DataFiles::Flush();
  EXPECT_NE(File(document).find("\"totalCoins\":11000"), std::string::npos) << File(document);
}

TEST_F(LaunchTest, WhatChangesDuringACloudWriteIsSentWithTheNext) {
  SignIn();
  Relaunch();
  Settings::Set("service.cloud", "2");
  Have({11000});
  GameData::Save(true);
  app.Run(1);
  // Changed a second into the write of 11,000. If the end of that write marked everything as sent,
  // the next save would leave the 10,500 out.
  Have({10500});
  app.Run(2);
  GameData::Save(true);
  app.Run(3);
  DataFiles::Flush();
  EXPECT_NE(File(document).find("\"totalCoins\":10500"), std::string::npos) << File(document);
}

TEST_F(LaunchTest, AWriteThatIsNeverAnsweredHoldsUpNoOtherForLong) {
  SignIn();
  Relaunch();
  Settings::Set("service.cloud", "never");
  Have({11000});
  GameData::Save(true);
  // After this time the open write must be given up, or the save below would queue behind it for
  // good.
  app.Run(31);
  Settings::Set("service.cloud", "");
  GameData::Save(true);
  app.Run(1);
  DataFiles::Flush();
  EXPECT_NE(File(document).find("\"totalCoins\":11000"), std::string::npos) << File(document);
}

TEST_F(LaunchTest, ALateAnswerOfTheCloudKeepsWhatWasPlayedUntilThen) {
  SignIn();
  Relaunch();
  GameData::Save(true);
  app.Run(0.5);
  // Stands for a second device that has raised EndLevelVidCount to 77 since this one saved.
  DataFiles::Write(document,
                   R"({"totalCoins":12000,"EndLevelVidCount":77,"isFirstTimeCoins":1,"keysoptmized":1})");

  Relaunch("30");
  // Relaunch has already run one second, so the checks come at 13 and 33 seconds, on either side
  // of the answer expected at 30.
  app.Run(12);
  ASSERT_EQ(StoreConstants::totalCoins, 12000) << "what this device knew";
  EXPECT_EQ(GameConstants::EndLevelVidCount, 0);
  Have({11900});
  app.Run(20);
  // Joined value by value: the coins changed here since the start stay, and the count untouched
  // here comes from the cloud.
  EXPECT_EQ(StoreConstants::totalCoins, 11900);
  EXPECT_EQ(GameConstants::EndLevelVidCount, 77) << "played on another device";
}

TEST_F(LaunchTest, TheDevicesSavedGameRestoresANewInstallationOnly) {
  // The first session finds 9,000 coins in the saved game and takes them. The second finds 18,000
  // and has to stay at 9,000, since by then the installation is no longer new.
  for (int session : {1, 2}) {
    Relaunch();
    Settings::Set("gamesSignedIn", "true");
    std::string saved = fmt::format(
        R"({{"keys":["totalCoins","isFirstTimeCoins","keysoptmized"],"values":["i{}","i1","i1"]}})",
        9000 * session);
    services::GameServices::WriteSavedGame(
        "TalevoraSaveGame", [saved] { return saved; }, "", 0);
    app.Run(0.2);
    // Set by hand, because the relaunches themselves would count sessions differently.
    GameConstants::sessionCount = session;
    GameManager::Instance()->InitNativeLogin();
    app.Run(0.5);
    EXPECT_TRUE(GameManager::NativeCloudLoadSettled);
    EXPECT_EQ(StoreConstants::totalCoins, 9000);
    GameData::Save(true);
  }
}

TEST_F(LaunchTest, WhatTheServicesHaveSavedIsReadBeforeItIsWrittenOver) {
  struct Case {
    const char* what;
    bool hasPlayed;
    int coins;
  };
  // Without play in between, the saved 9,000 coins are simply taken. With play, the device keeps
  // its 750 and the choice stays open for the player.
  for (Case c : {Case{"nothing played yet", false, 9000}, Case{"played before signing in", true, 750}}) {
    // The game has to end before its folder is removed; the launch after that is a new
    // installation.
    app.End();
    std::filesystem::remove_all(app.folder);
    app.Launch();
    app.Run(1);
    GameConstants::sessionCount = 1;
    Settings::Set("gamesSignedIn", "true");
    std::string saved =
        R"({"keys":["totalCoins","isFirstTimeCoins","keysoptmized"],"values":["i9000","i1","i1"]})";
    services::GameServices::WriteSavedGame(
        "TalevoraSaveGame", [saved] { return saved; }, "", 0);
    app.Run(0.2);
    Settings::Set("gamesSignedIn", "");
    GameManager::Instance()->InitNativeLogin();  // nobody is signed in to them
    // Starting a story is what makes this installation count as played.
    if (c.hasPlayed) GameConstants::AddStoryToStartedOnce(155);
    app.Run(0.5);
    // Saved while nobody is signed in to the services, so the saved game there remains unread at
    // this point.
    GameData::Save(true);
    Relaunch();
    Settings::Set("gamesSignedIn", "true");
    GameConstants::sessionCount = 2;
    GameManager::Instance()->InitNativeLogin();
    app.Run(0.5);
    EXPECT_EQ(StoreConstants::totalCoins, c.coins) << c.what;
    EXPECT_EQ(PlatformProgress::IsUndecided(), c.hasPlayed) << "home asks";
    GameData::Save(true);
    app.Run(0.5);
    std::optional<std::string> kept;
    // The answer comes in a later frame, so `kept` has to live until the Run below has passed.
    services::GameServices::ReadSavedGame(
        "TalevoraSaveGame",
        {GameManager::Instance(), [&](services::Outcome, std::optional<std::string> text) { kept = text; }});
    app.Run(0.2);
    ASSERT_TRUE(kept);
    // In the undecided case this shows that the save just made has not replaced what the player
    // may still choose.
    EXPECT_NE(kept->find("i9000"), std::string::npos) << c.what;
  }
}

TEST_F(LaunchTest, WhoWasSignedInPlaysOnWhileAccountsCannotBeChecked) {
  SignIn();
  Relaunch();
  Relaunch();
  // Launched by hand, because Relaunch would run a second before the backend could be made to
  // fail.
  app.End();
  app.Launch();
  Settings::Set("service.backend", "fail");
  app.Run(12);
  EXPECT_EQ(StoreConstants::totalCoins, 12000) << "read once, and never saved";
  ExpectErrors("the backend cannot be used");
  // Spent while accounts can't be checked. After the next normal launch it must stand on the
  // device and in the cloud document.
  Have({11900});
  GameData::Save(true);
  app.Run(0.5);
  Relaunch();
  app.Run(1);
  EXPECT_EQ(StoreConstants::totalCoins, 11900);
  EXPECT_NE(File(document).find("\"totalCoins\":11900"), std::string::npos) << File(document);
}

TEST_F(LaunchTest, StorySavesBelongToTheAccount) {
  app.Run(1);
  std::string first = *GameConstants::FirebaseUserID;
  SaveManager& saves = SaveManager::Instance();
  // Switches to the player, checks that nothing of the former one is left in memory, and then
  // reads that player's own saves.
  auto read = [&](const std::string& player) {
    GameManager::SetUserId(player);
    EXPECT_EQ(saves.NumSavePoints(), 0) << player;
    saves.ReadSaveHistory("Story12saveDataKey");
    return saves.NumSavePoints();
  };
  EXPECT_EQ(SaveManager::GetFullFilePath("Story12saveDataKey"), "StorySaves/Story12saveDataKey.json");
  saves.AddSavePoint("first", "");
  saves.WriteSaveHistory("Story12saveDataKey");
  // An id that would lead out of the folder if it were used as a path. Its saves land in
  // "..%2Fsecond" below StorySaves instead.
  EXPECT_EQ(read("../second"), 0);
  saves.AddSavePoint("a", "");
  saves.AddSavePoint("b", "");
  saves.WriteSaveHistory("Story12saveDataKey");
  EXPECT_EQ(read(first), 1);
  // Even with this entry of the wrong kind, the first player has to keep the plain folder, and the
  // second must not get it.
  In(Store::Device).SetInt("story_saves_player", 7);  // damaged
  GameManager::SetUserId(first);
  EXPECT_EQ(SaveManager::GetFullFilePath("Story12saveDataKey"), "StorySaves/Story12saveDataKey.json");
  EXPECT_EQ(read("../second"), 2);

  // What cannot be read is not taken along as nothing.
  std::filesystem::path folder = app.folder / "StorySaves/..%2Fsecond";
  DataFiles::Flush();
  std::filesystem::remove_all(folder);
  // A folder in the place of the file can't be read as one, whatever rights the test runs with.
  std::filesystem::create_directories(folder / "Story12saveDataKey.json");
  std::ofstream(folder / "Story7saveDataKey.json") << "{}";
  // The unreadable save must be missing for the third player, not present as an empty one, and the
  // readable one beside it must still come along.
  SaveManager::TakeAlong("third");
  GameManager::SetUserId("third");
  EXPECT_FALSE(saves.SaveDataExists("Story12saveDataKey"));
  EXPECT_TRUE(saves.SaveDataExists("Story7saveDataKey"));
  ExpectErrors("Story12saveDataKey.json could not be read");
}

TEST_F(LaunchTest, DamagedFilesGiveWayToTheCopyBeforeThem) {
  app.Run(1);
  std::string player = *GameConstants::FirebaseUserID, save = player + ".json";
  // Two saves, so the file holds 1,300 coins and the copy before it 1,200; whichever is used, at
  // least 1,200 remain.
  for (int coins : {1200, 1300}) {
    Have({coins});
    GameData::Save(true);
    DataFiles::Flush();
  }
  struct Damage {
    const char* what;
    std::string file, text;
  };
  // The first and last are valid JSON without content, and the second has two keys for one value.
  // A check of the syntax alone would accept all three.
  for (const Damage& damage :
       {Damage{"empty", save, "{}"},
        Damage{"a value too few", save, R"({"keys":["totalCoins","a"],"values":["i5"]})"},
        Damage{"cut", save, R"({"keys":["tot)"}, Damage{"empty preferences", "preferences.json", "{}"}}) {
    app.End();
    std::ofstream(app.folder / damage.file) << damage.text;
    app.Launch();
    app.Run(1);
    EXPECT_EQ(*GameConstants::FirebaseUserID, player) << damage.what;
    EXPECT_GE(StoreConstants::totalCoins, 1200) << damage.what;
    // Saves the recovered state and then a changed one, so that file and copy are both sound
    // before the next damage.
    GameData::Save(true);
    Have({1300});
    GameData::Save(true);
    DataFiles::Flush();
  }
  app.End();
  // With the file and its copy gone, the player's id has to be found without the preferences, or
  // the progress would belong to nobody.
  for (const char* copy : {"preferences.json", "preferences.json.previous"})
    std::ofstream(app.folder / copy) << "\x01";
  app.Launch();
  app.Run(1);
  EXPECT_EQ(*GameConstants::FirebaseUserID, player) << "both copies of the preferences are lost";
  EXPECT_EQ(StoreConstants::totalCoins, 1300);
  ExpectErrors("is damaged");
}

TEST_F(LaunchTest, AValueOfAnotherKindTrapsNobody) {
  app.Run(1);
  VymPrefs& progress = *GameData::progressionData;
  // Whole and broken numbers stand in for one another: 12.0 is read as 12, and the 3 below as 3.0.
  // A text where a number belongs is read as 0.
  progress.SetFloat("totalMoves", 12);
  progress.SetString("totalDiamonds", "many");
  progress.SetInt("currentLanguage", 3);
  progress.SetInt("S155_levelprogress", 1);
  progress.SetInt("AutoPlaySpeed", 3);
  EXPECT_EQ(StoreConstants::totalMoves, 12);
  EXPECT_EQ(StoreConstants::totalDiamonds, 0);
  EXPECT_EQ(*GameConstants::currentLanguage, "");
  EXPECT_EQ(GameConstants::GetLevelProgress(155, LevelProgress::TYPE::PLAYING), 0);
  EXPECT_EQ(progress.GetFloat("AutoPlaySpeed", 0), 3);
}

TEST_F(LaunchTest, WhatIsDeletedLeavesTheCloudToo) {
  SignIn();
  Relaunch();
  VymPrefs& progress = *GameData::progressionData;
  progress.SetString("PlayerName12", "June");
  GameData::Save(true);
  app.Run(0.5);
  DataFiles::Flush();
  // Makes sure that the name had arrived; otherwise its absence at the end would prove nothing.
  ASSERT_NE(File(document).find("PlayerName12"), std::string::npos);
  progress.DeleteKey("PlayerName12", false);
  GameData::Save(true);
  app.Run(0.5);
  DataFiles::Flush();
  EXPECT_EQ(File(document).find("PlayerName12"), std::string::npos);
}

TEST_F(LaunchTest, AFolderBelongsToOneGameAtATime) {
  app.Run(0.1);
  // A lock taken through a second opening of the file conflicts with the game's even inside one
  // process, so the test can play the other game. LOCK_NB makes it fail at once instead of
  // waiting.
  int lock = open((app.folder / ".lock").c_str(), O_RDWR);
  ASSERT_GE(lock, 0);
  EXPECT_NE(flock(lock, LOCK_EX | LOCK_NB), 0);
  app.End();
  ASSERT_EQ(flock(lock, LOCK_EX | LOCK_NB), 0);
  EXPECT_THROW(app.Launch(), std::runtime_error);
  // Closing gives the lock back, and the launch after it has to succeed.
  close(lock);
  app.Launch();
}

TEST_F(LaunchTest, AnEarlierVersionsPreferencesAreTakenOverOnce) {
  std::string file = app.folder / "old.xml";
  // Text in this form is percent-encoded, so Zo%C3%AB has to arrive as Zoë, while numbers stand in
  // an attribute.
  std::ofstream(file) << R"(<map>
    <string name="PlayerName3">Zo%C3%AB</string><string name="VideoButtonOrder">1</string>
    <int name="totalCoins" value="321"/><int name="isFirstTimeCoins" value="1"/><int name="marker" value="2"/>
    <int name="broken" value="many"/><float name="AutoPlaySpeed" value="1.5"/></map>)";
  // Both settings come before the first Run, in which the old values are taken over.
  Settings::Set("oldPreferences", file);
  Settings::Set("oldPreferencesVersionKey", "marker");
  app.Run(1);
  const VymPrefs& progress = *GameData::progressionData;
  EXPECT_EQ(StoreConstants::totalCoins, 321);
  EXPECT_EQ(*GameConstants::PlayerName.Of(3), "Zo\u00eb");
  EXPECT_EQ(progress.GetFloat("AutoPlaySpeed", 0), 1.5f);
  // The marker was named as the version key above and "broken" holds no number, so neither may
  // turn up in the progress.
  for (const char* left : {"VideoButtonOrder", "marker", "broken"})
    EXPECT_FALSE(progress.HasKey(left)) << left;
}

TEST_F(LaunchTest, ThePublisherKnowsTheInstallationAndItsFailures) {
  app.Run(1);
  EXPECT_EQ(*Analytics::userId, *GameConstants::FirebaseUserID);
  EXPECT_EQ(*CrashReports::userId, *GameConstants::FirebaseUserID);
  // Guard catches the exception: the test goes on, and the failure turns into an error and a crash
  // report with the step, the message and the scene.
  Failure::Guard("a step", [] { throw std::runtime_error("broken"); });
  app.Run(0.1);
  EXPECT_EQ(*CrashReports::reports, std::vector<std::string>{"a step: broken\nFirst: \nScene: First"});
  ExpectErrors("a step failed: broken");
  EXPECT_EQ(*Extras::installationToken, "");
  app.Run(15);
  Extras::CopyInstallationToken();
  EXPECT_NE(*services::Clipboard::copied, "");
}
