#include <gtest/gtest.h>

#include "Game.h"
#include "accounts/popups/AchievementsPopup.h"
#include "engine/app/Settings.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toast.h"
#include "rewards/missions/CheckForAchievements.h"
#include "services/GameServices.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;
using Check = CheckForAchievements;

TEST(AchievementsTest, StandAtTheirPointsOfTheStories) {
  Game game;
  game.Launch();
  game.WaitFor("IntroScreen");
  auto end = [] { Check::ChapterCompleteAchievement(); };
  auto outfit = [](int number) { return [number] { Check::DressSelectionAchievement(number); }; };
  // The reader has taken this track in the chapter.
  auto track = [](int number) {
    return [number] {
      GameConstants::ParallelTrack.Of(*GameConstants::currentStoryNumber,
                                      GameConstants::combinedChapterNumber()) = number;
      Check::ParallelTrackAchievement(number);
    };
  };
  struct {
    int story, chapter;
    std::function<void()> what;
    const char* brings;
  } cases[] = {{7, 24, end, ""},
               {7, 23, track(2), ""},
               {7, 24, end, "HOTTEST_POWER_COUPLE"},
               {7, 23, track(1), ""},
               {7, 24, end, "HOME_IS_WHERE"},
               {3, 22, track(1), ""},
               {3, 23, end, ""},  // it takes both tracks
               {3, 22, track(2), ""},
               {3, 23, end, "YOURS_TRULY"},
               {1, 3, outfit(0), ""},
               {1, 3, outfit(2), "LADYLIKE_IMPRESSIONS"},
               {1, 11, end, ""},
               {1, 11, [] { Check::DialogUnlockAchievement(); }, "DANCING_QUEEN"},
               {1, 29, track(1), "TOGETHER_FOREVER"},
               {36, 1, end, ""}};
  std::vector<std::string> known;
  for (const auto& one : cases) {
    SCOPED_TRACE(fmt::format("{} {} {}", one.story, one.chapter, one.brings));
    Place{one.story, 1, one.chapter}.MakeCurrent();
    one.what();
    game.Run(0.1);
    if (*one.brings) known.push_back(one.brings);
    EXPECT_EQ(services::GameServices::Achievements(), known);
  }
}

// They were earned before anybody had signed in to the device's games; looking at them signs in.
TEST(AchievementsTest, AreFoundInTheSettings) {
  Game game;
  game.Launch();
  game.GoHome();
  Place{12, 1, 1}.MakeCurrent();
  for (bool isNew : {true, false}) {
    Check::ChapterCompleteAchievement();
    game.Run(1);
    auto* notice = Scenes::Find<Toast>();
    EXPECT_EQ(notice ? notice->label->Text() : "", isNew ? "In Command" : "");
    game.Run(5);
  }
  Place{16, 1, 3}.MakeCurrent();  // announced: it has no texts yet
  Check::ChapterCompleteAchievement();
  game.Tap("settings");
  game.Run(1);
  game.Tap("openAchievements");
  game.Run(1);
  ASSERT_EQ(Game::OpenPopups().back(), "AchievementsPopup");
  std::vector<std::string> texts = Game::Texts();
  auto place = [&](const char* text) { return std::ranges::find(texts, text); };
  EXPECT_NE(place("In Command"), texts.end());
  EXPECT_LT(place("Show stopper"), place("In Command"));
  game.Back();
  EXPECT_EQ(Game::OpenPopups().back(), "SettingsPopup");
}

// The sign-in that they need can take long.
TEST(AchievementsTest, AskedForAtHomeTheyDontOpenInAChapter) {
  for (bool readsOn : {false, true}) {
    Game game;
    game.Launch();
    game.GoHome();
    Settings::Set("service.games", "5");
    game.Tap("settings");
    game.Run(1);
    game.Tap("openAchievements");
    if (readsOn) Scenes::Load("Story155");
    game.Run(8);
    EXPECT_EQ(Scenes::Find<AchievementsPopup>() != nullptr, !readsOn);
  }
}
