#include <gtest/gtest.h>

#include <filesystem>

#include "Game.h"
#include "engine/tree/Scenes.h"
#include "flow/NarrativeLog.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

using namespace vym;

// Saved by the version of December 2026: two stories begun, one chapter left in its middle. A key that
// changes its name or its kind loses somebody's progress.
TEST(EarlierSave, ComesBackWhole) {
  std::string folder = testing::TempDir() + "earlier-save";
  std::filesystem::remove_all(folder);
  std::filesystem::copy(TALEVORA_CONTENT "/../tests/state/saves", folder,
                        std::filesystem::copy_options::recursive);
  Game game(folder);
  game.Launch();
  game.WaitFor("_StoriesSelection");
  EXPECT_EQ(StoreConstants::totalCoins, 750);
  EXPECT_EQ(StoreConstants::totalDiamonds, 5);
  EXPECT_EQ(StoreConstants::totalMoves, 19);
  EXPECT_EQ(*GameConstants::ContinuePlayingList, (StoryIds{12, 155}));
  EXPECT_EQ(*GameConstants::currentLanguage, "English");
  EXPECT_EQ(GameConstants::sessionCount, 2);
  for (int story : {12, 155}) {
    EXPECT_EQ(GameConstants::GetLevelProgress(story, LevelProgress::TYPE::UNLOCK), 1) << story;
    EXPECT_TRUE(GameConstants::isMovesGiven.Of(story)) << story;
  }
  engine::Scenes::Load("Story155");
  game.Run(8);
  EXPECT_FALSE(flow::NarrativeLog::GetLines().empty()) << "the chapter goes on where it was left";
  game.End();
  std::filesystem::remove_all(folder);
}
