#pragma once

#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"
#include "engine/tree/Task.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class WordConnectPopup;

// For testers, above word connect: its progress, and a test that plays level after level on the real screens.
// What came of each stands in "LevelTestReport.txt" and in the log.
class LevelTester : public engine::Component {
 public:
  static void Describe(engine::Description<LevelTester, engine::Component>& it);

  void ResetProgression();
  void UnlockAllLevels();
  void ShowAllCategories();
  void OnClickAutomatedTestButton();
  void UnlockAllLevelsAutomation();
  void UnlockCurrentLevel();
  void StopUnlockingLevels() { stopTesting = true; }
  void ShareTestReport();
  bool IsTesting() const { return isUnlockingLevel; }

 protected:
  void Started() override;
  void Disabled() override { AutomationStopped(); }

 private:
  WordConnectPopup& Game() const;
  void Begin(bool unlockAll);
  engine::Task UnlockCurrentLevelRoutine(bool unlockAll);
  // Enters all words of the level; false when that takes too long.
  engine::Task ProcessWords(float delay, float timeout);
  void AutomationStopped();
  void UpdateAutomatedButtonUI(const std::string& text, engine::Color color);
  void LogToFileAndConsole(const std::string& message);
  void Report(int level, const std::string& result);

  engine::Ref<engine::Label> automatedTestButtonText, configInfo;
  engine::Ref<engine::Image> automatedTestButton;
  float processWordsTimeout = 15, levelCompleteTimeout = 10, gameScreenTimeout = 10, automationTimeScale = 2;
  bool isUnlockingLevel = false, stopTesting = false, wordsEntered = false;
  std::string report;
};

}  // namespace vym
