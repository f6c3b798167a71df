#include <gtest/gtest.h>

#include <fmt/format.h>

#include "RoadTest.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"

namespace {

// Somebody who has just come, allows ads and reads 200 words a minute. What stops them is written down.
struct NewReaderTest : RoadTest {
  NewReaderTest() : RoadTest(true) { Settings::Set("service.review", "fail"); }

  static double SecondsToRead(const std::string& line) {
    return std::max(1., 0.3 * double(1 + std::ranges::count(line, ' ')));
  }

  void Note(const std::string& what) {
    int seconds = int(Clock::Game() - chapterBegan), chapter = Place::Ended().Combined();
    fmt::print("{}  {}:{:02}  {:24}  after: {}\n", chapter, seconds / 60, seconds % 60, what, lastLine);
    interruptions.push_back(fmt::format("{} {}", chapter, what));
  }

  // One step of the reader.
  void Step() {
    auto popups = Game::OpenPopups();
    if (VymAdHelper::IsShowing()) {
      Note("ad");
      game.WatchAd();
    } else if (!popups.empty()) {
      Note(popups.back());
      game.Run(3);
      if (popups.back() == "PlayAndEarnPopup") {
        game.Tap("yes");
      } else {
        game.Tap(Scenes::FindNode("elsewhere") ? "elsewhere" : "close");
      }
      game.RunUntil([&] { return Game::OpenPopups() != popups; }, 5, "the end of " + popups.back());
    } else if (Scenes::Find<SelectionUIScript>() || Scenes::Find<DressupManager>()) {
      game.Run(15);
      ReadOn();
    } else if (AnswerMenu::Waiting()) {
      game.Run(4);
      if (Game::OpenPopups().empty()) ReadOn(false);
    } else {
      if (!Line().empty()) lastLine = Line();
      game.Run(SecondsToRead(Line()));
      if (Game::OpenPopups().empty() && !VymAdHelper::IsShowing()) ReadOn(false);
    }
  }

  void ReadChapter() {
    chapterBegan = Clock::Game();
    for (int steps = 0; !Open<ChapterCompletePopup>(); ++steps) {
      ASSERT_LT(steps, 1000) << "the story stands still at: " << Line();
      Step();
    }
  }

  void EndChapter() {
    int ads = GameConstants::InterstitialCount;
    Collect();
    if (GameConstants::InterstitialCount > ads) Note("ad at its end");
  }

  double chapterBegan = 0;
  std::string lastLine;
  std::vector<std::string> interruptions;
};

}  // namespace

TEST_F(NewReaderTest, FourChaptersAreHardlyInterrupted) {
  for (int tries = 0; tries < 5 && !Game::OpenPopups().empty(); ++tries) game.Back();
  BeginStory();
  for (int chapter = 1; chapter <= 4; ++chapter) {
    ReadChapter();
    EndChapter();
    if (chapter == 4) break;
    game.Tap("nextButton");
    if (chapter == 2) game.Tap("no");  // the invitation to follow
    game.RunUntil([] { return GameConstants::IsStoryPlayScene(); }, 20, "the next chapter");
    game.Run(3);
  }
  auto times = [this](const std::string& what) { return std::ranges::count(interruptions, what); };
  EXPECT_EQ(times("1 ad"), 0);
  for (const char* ad : {"2 ad", "3 ad", "4 ad"}) EXPECT_LE(times(ad), 1);
  // Gifts, and what is said once.
  const std::map<std::string, int> most{{"ad", 3},
                                        {"PlayAndEarnPopup", 2},
                                        {"SurpriseGiftPopup", 4},
                                        {"ProgressiveRewardsPopupFTUE", 1},
                                        {"ProgressiveRewardsPopupToast", 1}};
  std::map<std::string, int> came;
  for (const std::string& one : interruptions) ++came[one.substr(2)];
  for (const auto& [what, count] : came) EXPECT_LE(count, most.contains(what) ? most.at(what) : 0) << what;
}
