/*
 * Converts a save full of single old keys into the newer records and checks what is moved, what is
 * deleted and what is left alone. The work is spread over frames: Start is called once, the frames
 * carry it on, and at the end it sets its finished mark and calls back. The results are therefore
 * read after the second frame.
 */
#include "state/KeyOptimization.h"

#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;
using namespace vym;

TEST(KeyOptimization, OldKeysBecomeRecordsAndOddOnesStay) {
  TestApp app({{"Scenes/First.xml", "<Scene><GameManager/></Scene>"}});
  GameData::storyConfigManager->AddStoryConfig({.acronym = "LIB", .ID = 5, .chapters = {12, 8}});
  VymPrefs &progress = In(Store::Synced), &device = In(Store::Device);
  // Part 2, chapter 1 of story 5 is chapter 12 + 1 = 13, which is why 13 counts as unlocked below.
  // The unlock keys are read in capitals or small letters. The one with the long story number does
  // not fit an int and has to stay, as does the key that merely ends like the others.
  for (const char* key :
       {"S5P1C3collected", "S5P2C1collected", "S7C2unlock3", "s7c2UNLOCK4", "S7C2unlock3_rv",
        "defaultselecteddress_1", "coins collected", "S99999999999P1C1collected"}) {
    progress.SetInt(key, 1);
  }
  progress.SetInt("defaultselecteddress_12", 0);
  // This count belongs to the device, so it moves to the other store with its value and leaves the
  // synced one.
  progress.SetInt("rewardVideoCheap", 4);
  // The many filler keys make the work too long for one frame. Without them the unfinished state
  // checked below would not be seen.
  for (int i = 0; i < 440; ++i) progress.SetInt(fmt::format("x{}", i), i);

  // The callback has no captures, so the count has to be static, and it is set back to 0 in case
  // the test is repeated in one process.
  static int ended;
  ended = 0;
  KeyOptimization::Start(ActionWith<float>::Free([] { ++ended; }), *GameManager::Instance());
  app.Frames(1);
  EXPECT_EQ(ended, 0);
  EXPECT_FALSE(progress.HasKey("keysoptmized")) << "a save of this moment would never be finished";
  app.Frames(1);
  EXPECT_EQ(ended, 1);
  EXPECT_TRUE(progress.HasKey("keysoptmized"));

  EXPECT_EQ(GameConstants::GetLevelProgress(5, LevelProgress::TYPE::UNLOCK), 13);
  EXPECT_TRUE(GameConstants::isDialogueUnlocked(7, 2, 3));
  EXPECT_TRUE(GameConstants::isDialogueUnlocked(7, 2, 4));
  EXPECT_EQ(device.GetInt("rewardVideoCheap", 0), 4);
  for (const char* gone :
       {"S5P1C3collected", "S7C2unlock3_rv", "defaultselecteddress_1", "rewardVideoCheap"}) {
    EXPECT_FALSE(progress.HasKey(gone)) << gone;
  }
  for (const char* kept : {"coins collected", "S99999999999P1C1collected", "defaultselecteddress_12", "x1"}) {
    EXPECT_TRUE(progress.HasKey(kept)) << kept;
  }
  ExpectErrors("bringing the saved key");
}
