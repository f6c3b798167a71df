#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>

#include "Errors.h"
#include "Game.h"
#include "engine/app/Settings.h"
#include "engine/files/Bundle.h"
#include "engine/files/Record.h"
#include "engine/files/WholeFile.h"
#include "engine/tree/Scenes.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameData.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using namespace vym;
namespace fs = std::filesystem;

// The server corrects a story that ships, with a bundle that is made as docs/stories.md says.
class RecordBundleTest : public testing::Test {
 protected:
  RecordBundleTest() { fs::remove_all(server); }
  ~RecordBundleTest() override { fs::remove_all(server); }

  static std::string Read(const fs::path& path) {
    std::error_code why;
    return ReadWholeFile(path, why).value();
  }
  static void Write(const fs::path& path, const std::string& text) {
    fs::create_directories(path.parent_path());
    std::ofstream(path, std::ios::binary) << text;
  }
  // With another title and cover, and a scene that has no business there.
  void Publish(int version, int recordVersion, const Json& changes = Json::object()) const {
    const fs::path resources = TALEVORA_CONTENT "/resources", folder = server / "packed";
    Json record = Json::parse(Read(
        resources / "ScriptableObjects/StoryConfig/PersistantStoryConfig/PersistantStoryConfig_155.json"));
    record["persistantStoryConfig"]["version"] = recordVersion;
    record["persistantStoryConfig"].merge_patch(changes);
    std::string about = Read(resources / "Stories/Story155/About.csv"), title = "The Letter at Number Nine";
    Write(folder / "PersistantStoryConfig_155.json", record.dump());
    Write(folder / "Stories/Story155/About.csv",
          about.replace(about.find(title), title.size(), "The Other Letter"));
    Write(folder / "StoryIcons/Thumbs/Story155.png", Read(TALEVORA_BUILT "/StoryIcons/Intro/Story12-1.png"));
    Write(folder / "Scenes/IntroScreen.xml", "<Scene/>");

    fs::path bundle =
        server / fmt::format("content/talevora/android/live/story155/configs/{}/storyconfig_155", version);
    fs::create_directories(bundle.parent_path());
    std::string pack = fmt::format(R"("{}/../tools_bundle" "{}" "{}" >"{}")", TALEVORA_BUILT, folder.string(),
                                   bundle.string(), (server / "digest").string());
    ASSERT_EQ(std::system(pack.c_str()), 0);
    std::string digest = Read(server / "digest");
    digest.pop_back();
    Write(server / "remote.json",
          Json{{"storyconfig_info",
                {{"version", 1000 + version},
                 {"storyConfigInfo", {{{"id", 155}, {"v", version}, {"digest", digest}}}}}}}
              .dump());
  }
  void GoHome(Game& game) const {
    game.Launch();
    Settings::Set("contentServer", server);
    Settings::Set("remoteValues", server / "remote.json");
    game.GoHome();
    Scenes::Load("_StoriesSelection");
    game.Run(1);
  }

  const fs::path server = fs::temp_directory_path() / fmt::format("talevora-records-{}", getpid());
};

TEST_F(RecordBundleTest, CorrectsTitleAndCoverAndNothingElse) {
  for (bool isNewer : {true, false}) {
    SCOPED_TRACE(isNewer);
    fs::remove_all(server);
    isNewer ? Publish(2, 2) : Publish(3, 1);  // which brings nothing new
    Game game;
    for (int launch : {1, 2}) {
      SCOPED_TRACE(launch);
      GoHome(game);
      EXPECT_EQ(TextLocalization::Get("story155name"),
                isNewer ? "The Other Letter" : "The Letter at Number Nine");
      auto story = GameData::storyConfigManager->GetStoryConfig(155);
      EXPECT_EQ(story->GetThumbnail().Size() == story->GetIntroImage(1).Size(), isNewer);
      EXPECT_EQ(Bundle::Find("storyconfig_155") != nullptr, isNewer);
      EXPECT_EQ(Scenes::ActiveName(), "_StoriesSelection");
    }
    if (!isNewer) continue;
    // A newer one is announced and cannot be had: this one stays.
    std::string announced = Read(server / "remote.json");
    Write(server / "remote.json", announced.replace(announced.find("\"v\":2"), 5, "\"v\":7"));
    for (int launch : {3, 4}) {
      GoHome(game);
      EXPECT_EQ(TextLocalization::Get("story155name"), "The Other Letter") << launch;
    }
  }
}

// The last good one stays, also over launches.
TEST_F(RecordBundleTest, ABrokenRecordCountsAsAbsent) {
  const Json broken[] = {{{"chapters", nullptr}},
                         {{"chapters", {2, 0}}},
                         {{"localization", nullptr}},
                         {{"localization", "Stories/Story155/Nowhere"}},
                         {{"ID", 156}}};
  Game game;
  int version = 2;
  Publish(version, version);
  GoHome(game);
  for (const Json& change : broken) {
    ++version;
    Publish(version, version, change);
    for (int launch : {1, 2}) {
      SCOPED_TRACE(fmt::format("{}, launch {}", change.dump(), launch));
      GoHome(game);
      EXPECT_EQ(TextLocalization::Get("story155name"), "The Other Letter");
      auto story = GameData::storyConfigManager->GetStoryConfig(155);
      EXPECT_EQ(story->GetVersion(), 2);
      EXPECT_EQ(story->GetTotalChapters(), 4);
      EXPECT_EQ(story->GetThumbnail().Size(), story->GetIntroImage(1).Size()) << "its own cover";
    }
  }
  ExpectErrors("of story 155 was rejected");
}
