/*
 * Checks which configuration wins, the shipped one or the one kept in the app's folder, and how
 * the winner is cleaned up and turned into a list of stories. The cache tests put a file in place,
 * or let one manager write it, and then call Init, where the choice between the two is made. The
 * last test mounts the real content over the small resources of the fixture and walks through the
 * stories it lists.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/TestApp.h"
#include "engine/app/Contains.h"
#include "engine/files/DataFiles.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConfigManager.h"

using namespace vym;
using Categories = GameConfig::Categories;

class GameConfigTest : public testing::Test {
 protected:
  static constexpr const char* Shipped = R"({"gameConfig":{"version":6,"bannerOrder":[1]}})";

  GameConfigTest()
      : app({{"Scenes/First.xml", "<Scene/>"}, {"ScriptableObjects/android/GameConfig.json", Shipped}}) {}
  std::string Cache() const { return (app.folder / "GameConfig.data").string(); }

  TestApp app;
  GameConfigManager manager;
};

TEST_F(GameConfigTest, TheNewerConfigurationIsUsedAndTheKeptOneWinsATie) {
  // The shipped version is 6. A kept 5 loses, so banner 1 is used and the file goes; a kept 6 ties
  // and wins with banner 2. A blank or cut-off file counts as none and is removed too.
  struct {
    const char* kept;
    int banner;
    bool stays;
  } cases[] = {{R"({"version":5,"bannerOrder":[2]})", 1, false},
               {R"({"version":6,"bannerOrder":[2]})", 2, true},
               {"  \n", 1, false},
               {R"({"version":)", 1, false}};
  for (const auto& it : cases) {
    std::ofstream(Cache()) << it.kept;
    manager.Init();
    // The next check but one looks at the disk itself, so file work that is still pending has to
    // be done first.
    engine::DataFiles::Flush();
    EXPECT_EQ(manager.gameConfig().bannerOrder, std::vector{it.banner}) << it.kept;
    EXPECT_EQ(std::filesystem::exists(Cache()), it.stays) << it.kept;
  }
  ExpectErrors("is damaged");
}

TEST_F(GameConfigTest, WhatTheServerSentIsThereAtTheNextLaunch) {
  manager.Init();
  manager.UpdateGameConfig({.storyOrder = {{Categories::ROMANCE, {12, 3}}}, .version = 7});
  // A second manager has to find version 7 in the folder, where it beats the shipped 6. Empty
  // lists are written out too, and a category is written as its number.
  GameConfigManager next;
  next.Init();
  EXPECT_EQ(
      engine::WriteRecord(next.gameConfig()),
      R"({"categoryOrder":[],"categoryListOrder":[],"storyOrder":[{"category":4,"stories":[12,3]}],)"
      R"("bannerOrder":[],"comingsoonList":[],"newStories":[],"moodRetroOrder":[],"moodOrder":[],"version":7})");
}

TEST_F(GameConfigTest, OnlyGenresMakeStoriesAvailable) {
  GameConfig config{
      .categoryOrder = {Categories(4), Categories(99), Categories(-1), Categories(2)},
      .storyOrder = {{Categories::TOP_CHARTS, {9}}, {Categories::DRAMA, {5, 3}}, {Categories::ROYAL, {3, 7}}},
      .comingsoonList = {7, 8},
      .moodOrder = {{" Happy ", "sun"}, {"happy", "sun"}, {"sad", "  "}}};
  // Categories 99 and -1 are dropped. Mood names are trimmed and put in lower case, which makes
  // the first two the same mood, kept once; the third goes because its other text is blank.
  GameConfigManager::NormalizeGameConfig(config);
  EXPECT_EQ(config.categoryOrder, (std::vector{Categories(4), Categories(2)}));
  ASSERT_EQ(config.moodOrder.size(), 1u);
  EXPECT_EQ(config.moodOrder[0].moodId, "happy");
  // The 9 stands under top charts alone, which is no genre, so it is left out. The rest keep their
  // order without repeats: 5, 3, then 7, then 8 from the coming soon list.
  EXPECT_EQ(GameConfigManager::GetAllStories(config), (std::vector{5, 3, 7, 8}));
}

// What ships is what people wrote by hand.
TEST_F(GameConfigTest, TheShippedCatalogueIsWhole) {
  auto content = engine::Resources::Folder(TALEVORA_CONTENT "/resources");
  engine::Resources::Mount(content);
  manager.Init();
  EXPECT_GT(manager.gameConfig().version, 0);
  for (int story : manager.GetAllStories()) {
    auto record = StoryConfigManager::ShippedRecord(story);
    ASSERT_TRUE(record) << story;
    EXPECT_EQ(record->ID, story);
    // A story that is merely announced may still lack chapters; any other listed story must have
    // some.
    bool isAnnounced = engine::Contains(manager.gameConfig().comingsoonList, story);
    EXPECT_TRUE(isAnnounced || !record->chapters.empty()) << story;
  }
  EXPECT_EQ(GameConfigManager::GetMicrodramaStoryIds(), std::vector{161});
  engine::Resources::Unmount(content);
}
