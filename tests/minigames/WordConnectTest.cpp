#include "Errors.h"
#include "Purse.h"
#include "devtools/LevelTester.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Settings.h"
#include "minigames/Spelling.h"
#include "minigames/words/WordBoard.h"
#include "minigames/words/WordConnectPopup.h"
#include "minigames/words/WordHelp.h"
#include "minigames/words/WordLevels.h"
#include "rewards/RewardGameTest.h"
#include "state/GameConstants.h"

using namespace engine;
using namespace vym;
using G = GameConstants;

class WordConnectTest : public RewardGameTest {
 protected:
  WordConnectTest() { WordHelp::IsFTUEHowToPlayDone = true; }
  void Open() { RewardGameTest::Open(Type::WORD_CONNECT); }
  static bool Shows(const std::string& text) { return Contains(Game::Texts(), text); }
  // By the finger, word by word.
  void Solve(int level) {
    for (const auto& word : WordConnect::Catalogue::Level(level)->words) {
      Spell(word.word);
      game.Run(0.3);
    }
  }
  void Win(int level) {
    Solve(level);
    game.Run(2);
  }
};

// A level is paid once, in the same save as the step to the next one, whichever way the screen ends.
TEST_F(WordConnectTest, ALevelIsPaidOnceWhicheverWayTheScreenEnds) {
  LeaveAtEach(Type::WORD_CONNECT,
              {{"a word is found", [] { Spell("NOW"); }, 0},
               {"its coins are shown", [this] { Win(1); }, 30},
               {"they fly",
                [this] {
                  Win(1);
                  game.Tap("Collect");
                },
                30},
               {"they fly, doubled",
                [this] {
                  Win(1);
                  game.Tap("Double it");
                  game.WatchAd();
                },
                60},
               {"collected, and seen again from the packs",
                [this] {
                  Win(1);
                  game.Tap("Collect");
                  game.Run(2);
                  game.Tap("All categories");
                  game.Back();
                  EXPECT_FALSE(Shows("Double it"));
                },
                30}},
              [] {
                G::LastCompletedWordConnectLevel = -3;  // damaged: it begins anew
                WordHelp::IsFTUEHowToPlayDone = true;
              });
}

// While a level's result is on its way nothing else happens to it; it is won in any case.
TEST_F(WordConnectTest, ADecidedLevelWaitsForItsResult) {
  for (const char* flag : {"HintToastPopupShown", "SkipLevelToastPopupShown", "ShuffleToastPopupShown"}) {
    In(Store::Device).SetBool(flag, true);
  }
  Open();
  Solve(1);
  auto& help = *Scenes::Find<WordHelp>();
  help.SkipLevel();
  help.ShowHint();
  help.ShuffleLetters();
  Scenes::Find<WordConnectPopup>()->OnCloseTap();
  game.Run(1);
  EXPECT_TRUE(Shows("Level 1 complete!"));
  int coins = StoreConstants::totalCoins;
  Kill();
  EXPECT_EQ(StoreConstants::totalCoins, coins);
  EXPECT_EQ(G::LastCompletedWordConnectLevel, 1);
  Open();
  EXPECT_TRUE(Shows("Level 2"));
}

// The first press explains; three skips are free, later ones take a video when one is due.
TEST_F(WordConnectTest, HelpIsExplainedFreeAndThenForAVideo) {
  Open();
  game.Tap("skip");
  game.Tap("Okay");
  EXPECT_TRUE(Shows("Level 1"));
  for (int level = 2; level <= 4; ++level) {
    game.Run(1);
    for (int hurried = 0; hurried < 3; ++hurried) game.Tap("skip");
    game.Run(0.5);
    EXPECT_TRUE(Shows(fmt::format("Level {}", level)));
  }
  game.Tap("hint");
  game.Tap("Okay");
  auto& popup = *Scenes::Find<WordConnectPopup>();
  for (int hint = 0; hint < 3; ++hint) {
    game.Run(0.6);
    for (int hurried = 0; hurried < 2; ++hurried) game.Tap("hint");
  }
  game.Run(200);
  game.Tap("hint");
  game.WatchAd();
  EXPECT_EQ(popup.Rules().Play().hintsUsed, 4);
  game.Run(200);
  Settings::Set("service.ads", "none");
  game.Tap("skip");
  game.Run(1);
  game.Back();  // from looking for an ad
  game.Run(0.5);
  EXPECT_TRUE(Shows("Level 4"));
  Settings::Set("service.ads", "");
  game.Run(200);
  game.Tap("skip");
  game.WatchAd();
  game.Run(0.5);
  EXPECT_TRUE(Shows("Level 5"));
}

TEST_F(WordConnectTest, LettersCanBeDrawnAfterALookIntoTheStore) {
  In(Store::Device).SetBool("ShuffleToastPopupShown", true);
  Open();
  Scenes::Find<WordHelp>()->ShuffleLetters();
  StoreUI::Open(Reward::Type::COIN, "hub");
  game.Run(1);
  game.Back();
  game.Run(1);
  Spell("NOW");
  EXPECT_EQ(Scenes::Find<WordConnectPopup>()->Rules().Play().foundWords.size(), 1u);
}

// A locked level leads to the one that is next; the way back goes through the lists.
TEST_F(WordConnectTest, ListsLeadToWhatIsOpen) {
  G::LastCompletedWordConnectLevel = 9;
  Open();
  Win(10);
  game.Tap("Collect");
  game.Tap("All categories");
  game.Tap("Harbour");
  game.Tap("Level 13");
  game.Tap("close");
  game.Back();
  EXPECT_TRUE(Shows("The snow"));
  game.Tap("Tracks");
  game.Tap("yes");
  EXPECT_TRUE(Shows("Level 11"));
  // A level that was picked from a list leads back there, and not to the result of an earlier one.
  game.Back();
  game.Tap("yes");
  EXPECT_TRUE(Shows("Tracks"));
  EXPECT_TRUE(Shows("12 points"));
  game.Back();
  game.Tap("no");
  EXPECT_TRUE(Shows("Tracks"));
}

// Each result speaks of its own level.
TEST_F(WordConnectTest, EachResultSaysWhichLevelItWas) {
  Open();
  for (int level = 1; level <= 3; ++level) {
    Win(level);
    EXPECT_TRUE(Shows(fmt::format("Level {} complete!", level)));
    game.Tap("Collect");
    game.Run(2);
    EXPECT_TRUE(Shows(fmt::format("Level {} complete!", level)));
    game.Tap(fmt::format("Play level {}", level + 1));
    PassAd();
    game.Run(1);
  }
}

// A letter, one of a chosen place, five at once. What shows nothing costs nothing.
TEST_F(WordConnectTest, HintsForCoinsArePaidOnceTheyShowALetter) {
  G::LastCompletedWordConnectLevel = 21;
  Open();
  auto& popup = *Scenes::Find<WordConnectPopup>();
  const auto& level = popup.Rules().Level();
  const auto& word = level.words.back();
  auto place = [&] {
    return Finger::On(popup.node->GetBelow<WordConnect::WordBoard>()->At(popup.Rules().CellOf(word, 1)));
  };
  auto take = [&](const char* hint, int coins) {
    int before = StoreConstants::totalCoins, shown = popup.Rules().Play().hintsUsed;
    game.Tap("coinHints");
    game.Run(0.5);
    game.Tap(hint);
    game.Run(0.5);
    if (std::string(hint) == "A letter of your choice") Finger::Tap(place());
    game.Run(0.5);
    EXPECT_EQ(before - StoreConstants::totalCoins, coins) << hint;
    return popup.Rules().Play().hintsUsed - shown;
  };
  Have({85});
  EXPECT_EQ(take("A letter of your choice", 25), 1);
  EXPECT_TRUE(popup.Rules().IsShown(word, 1));
  EXPECT_EQ(take("A letter of your choice", 0), 0) << "it is seen already";
  EXPECT_EQ(take("A letter", 10), 1);
  EXPECT_EQ(take("Five letters", 50), 5);
  EXPECT_EQ(take("A letter", 0), 0) << "no coins are left";
}

// Progress from the game's first versions is taken over once; a file of another kind stays what it is.
TEST_F(WordConnectTest, AnOlderSaveIsTakenOver) {
  const struct {
    const char* file;
    int level;
    bool stays;
  } cases[] = {
      {R"({"last_completed_level_number": 7, "coins": 40, "version": 2})", 8, false},
      {R"({"last_completed_level_number": 2, "version": 2})", 8, false},
      {R"({"levels": [{"id": "harbour_1", "data": {"completed": true}}, {"id": "gone", "data": {}}]})", 10,
       false},
      {R"({"sound": true})", 10, true},
      {"not a save", 10, false}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.file);
    DataFiles::Write("save.json", std::string(one.file));
    DataFiles::Flush();
    Open();
    EXPECT_TRUE(Shows(fmt::format("Level {}", one.level)));
    DataFiles::Flush();
    EXPECT_EQ(DataFiles::Read("save.json").answer == DataFiles::Answer::Found, one.stays);
    DataFiles::Delete("save.json");
    game.Back();
    Quit();
    game.Back();
  }
  ExpectErrors("save.json is damaged");
}

// The testers' own tool plays on the real screens, level after level, until somebody stops it.
TEST_F(WordConnectTest, TheLevelTesterPlaysByItself) {
  Settings::Set("developerTools", "true");
  Open();
  auto& tester = *Scenes::Find<LevelTester>();
  game.Tap("Start Automated Test");
  game.RunUntil([] { return G::LastCompletedWordConnectLevel == 5; }, 120, "five levels");
  game.Tap("Stop Automated Test");
  game.RunUntil([&] { return !tester.IsTesting(); }, 20, "its end");
  EXPECT_EQ(DataFiles::Read("LevelTestReport.txt").text,
            "[Level Tester] Automated Level Testing Report\n\nLevel 1 Pass\nLevel 2 Pass\nLevel 3 Pass\n"
            "Level 4 Pass\nLevel 5 Pass\n");
  EXPECT_EQ(Clock::Scale(), 1);
  Settings::Set("developerTools", "false");
}
