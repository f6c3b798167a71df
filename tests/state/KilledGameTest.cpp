/*
 * Kills a game that saves without pause and checks that the next start finds a save whose parts
 * belong together. One test is the endless game that gets killed; the other passes its name to
 * Killer, along with a way to start from the folder and report the count found there. Both use
 * SavedChapters, where coins and chapters must fit each other.
 */
#include "Game.h"
#include "Purse.h"
#include "engine/Killer.h"
#include "engine/app/App.h"
#include "engine/files/DataFiles.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;
using namespace vym;

// Two keys that every save changes together.
static int SavedChapters() {
  // A new game has 750 coins and no chapters, so the sum holds from the first start. After 12
  // chapters it must be 762; any other total means that the two values came from different saves.
  VymPrefs& progress = In(Store::Synced);
  int coins = StoreConstants::totalCoins, chapters = progress.GetInt("chapters", 0);
  EXPECT_EQ(coins, chapters + 750);
  return chapters;
}

// The prefix keeps the test runner from starting this endless loop in an ordinary run.
TEST(KilledGame, DISABLED_SavesForEver) {
  Game game(Killer::Folder());
  game.Launch();
  game.WaitFor("IntroScreen");
  // Counting goes on from the save found, so a restarted game does not fall behind what was
  // promised before.
  for (int chapters = SavedChapters() + 1;; ++chapters) {
    Have({chapters + 750});
    In(Store::Synced).SetInt("chapters", chapters);
    GameData::Save(true);
    // Two of three saves go on without waiting for the disk, so a kill can also hit saves that are
    // still on their way.
    if (chapters % 3 != 0) continue;
    DataFiles::Flush();
    // The promise comes after the flush, because a count may be promised only once it is on disk.
    Killer::Promise(chapters);
  }
}

TEST(KilledGame, AtAnyMomentComesBackWithASave) {
  // The process id keeps runs that happen at the same time out of each other's folder.
  auto folder = std::filesystem::temp_directory_path() / ("talevora-killed-" + std::to_string(getpid()));
  {
    // The inner block ends the game's life before its folder is removed.
    Game game(folder);
    Killer::Run("KilledGame.DISABLED_SavesForEver", folder, [&] {
      game.Launch();
      game.WaitFor("IntroScreen");
      int saved = SavedChapters();
      game.End();
      return saved;
    });
  }
  std::filesystem::remove_all(folder);
}
