#include "devtools/LevelTester.h"

#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/files/DataFiles.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Toast.h"
#include "minigames/words/WordConnectPopup.h"
#include "services/Clipboard.h"

using namespace engine;

namespace vym {

using Shown = WordConnectPopup::Screen;

namespace {
constexpr const char *reportFile = "LevelTestReport.txt", *logPrefix = "[Level Tester]";
}

void LevelTester::Describe(Description<LevelTester, Component>& it) {
  it.Fields(FIELD(automatedTestButtonText), FIELD(automatedTestButton), FIELD(configInfo),
            FIELD(processWordsTimeout), FIELD(levelCompleteTimeout), FIELD(gameScreenTimeout),
            FIELD(automationTimeScale))
      .Operations(OPERATION(ResetProgression), OPERATION(UnlockAllLevels), OPERATION(ShowAllCategories),
                  OPERATION(OnClickAutomatedTestButton), OPERATION(UnlockCurrentLevel),
                  OPERATION(StopUnlockingLevels), OPERATION(ShareTestReport));
}
REGISTER(LevelTester);

WordConnectPopup& LevelTester::Game() const { return *node->GetAbove<WordConnectPopup>(); }

void LevelTester::Started() {
  report = fmt::format("{} Automated Level Testing Report\n\n", logPrefix);
  DataFiles::Write(reportFile, report);
  configInfo->SetText(fmt::format("{} levels", WordConnect::Catalogue::LevelCount()));
  UpdateAutomatedButtonUI("Start Automated Test", {0, 1, 0, 1});
}

// --- Progress

void LevelTester::ResetProgression() {
  Game().SetProgress(0);
  Toast::Show("Progression reset");
}
// The last one is still to be completed.
void LevelTester::UnlockAllLevels() {
  Game().SetProgress(WordConnect::Catalogue::LevelCount() - 1);
  Toast::Show("Progression reset");
}
void LevelTester::ShowAllCategories() { Game().ShowCategories(); }

// --- The test

void LevelTester::OnClickAutomatedTestButton() {
  if (isUnlockingLevel) {
    StopUnlockingLevels();
    UpdateAutomatedButtonUI("Start Automated Test", {0, 1, 0, 1});
  } else {
    UnlockAllLevelsAutomation();
    UpdateAutomatedButtonUI("Stop Automated Test", {1, 0, 0, 1});
  }
}

void LevelTester::UnlockAllLevelsAutomation() {
  if (isUnlockingLevel) return;
  stopTesting = false;
  Begin(true);
}
void LevelTester::UnlockCurrentLevel() {
  if (!isUnlockingLevel) Begin(false);
}

void LevelTester::Begin(bool unlockAll) {
  isUnlockingLevel = true;
  Start(UnlockCurrentLevelRoutine(unlockAll));
}

void LevelTester::AutomationStopped() {
  if (std::exchange(isUnlockingLevel, false)) Clock::SetScale(1);
}

Task LevelTester::ProcessWords(float delay, float timeout) {
  double start = Clock::Game();
  wordsEntered = false;
  auto words = Game().Rules().Level().words;
  for (const auto& word : words) {
    if (Clock::Game() - start > timeout) co_return;
    Game().OnSpelled(word.word);
    co_await Seconds(delay);
  }
  wordsEntered = true;
}

Task LevelTester::UnlockCurrentLevelRoutine(bool unlockAll) {
  Log::Info("{} Automated Level Tester Started***************", logPrefix);
  Clock::SetScale(automationTimeScale);
  auto waitFor = [this](Shown screen, float seconds) {
    return Until([this, screen, end = Clock::Game() + seconds] {
      return Game().CurrentScreen() == screen || Clock::Game() > end;
    });
  };
  for (;;) {
    int level = Game().Rules().Level().GameLevelNumber;
    Log::Info("{} Testing current level: {}", logPrefix, level);
    co_await ProcessWords(0.5f, processWordsTimeout);
    if (!wordsEntered) {
      Report(level, "Fail - ProcessWords failed or timed out.");
      break;
    }
    co_await waitFor(Shown::Complete, levelCompleteTimeout);
    if (Game().CurrentScreen() != Shown::Complete) {
      Report(level, fmt::format("Fail - Level did not complete in {}s.", levelCompleteTimeout));
      break;
    }
    Report(level, "Pass");
    if (!unlockAll) break;
    if (level == WordConnect::Catalogue::LevelCount()) {
      Log::Info("{} Reached the last level. Stopping automation.", logPrefix);
      break;
    }
    Log::Info("{} Moving to the next level...", logPrefix);
    Game().PlayNextLevelSilently();
    co_await waitFor(Shown::Game, gameScreenTimeout);
    if (Game().CurrentScreen() != Shown::Game) {
      Report(level, fmt::format("Fail - Game screen did not load in {}s.", gameScreenTimeout));
      break;
    }
    co_await Seconds(1);
    if (stopTesting) {
      Log::Info("{} Manual stop detected. Ending test.", logPrefix);
      break;
    }
  }
  AutomationStopped();
}

// --- What it says

void LevelTester::UpdateAutomatedButtonUI(const std::string& text, Color color) {
  automatedTestButtonText->SetText(text);
  automatedTestButton->SetColor(color);
}

void LevelTester::Report(int level, const std::string& result) {
  LogToFileAndConsole(fmt::format("Level {} {}", level, result));
}

void LevelTester::LogToFileAndConsole(const std::string& message) {
  Log::Info("{} {}", logPrefix, message);
  report += message + "\n";
  DataFiles::Write(reportFile, report);
}

// To the clipboard, from where a tester sends it.
void LevelTester::ShareTestReport() {
  constexpr size_t longest = 4000;
  std::string shared = report.substr(0, longest);
  if (report.size() > longest) shared += "\n\n[Report truncated. Full report is attached.]";
  Log::Info("{} Sharing test report: {}", logPrefix, reportFile);
  services::Clipboard::Copy(shared);
}

}  // namespace vym
