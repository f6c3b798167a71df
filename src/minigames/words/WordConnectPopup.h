#pragma once

#include <memory>

#include "analytics/events/WordEvents.h"
#include "minigames/WordConnectData.h"
#include "minigames/words/GameController.h"
#include "rewards/hub/MiniGamePopup.h"

namespace engine {
class Image;
class Label;
class Sprite;
}  // namespace engine

namespace vym {

class ChapterCompleteScreen;
class WordHelp;

namespace WordConnect {
class LetterWheel;
class UIController;
class WordBoard;
}  // namespace WordConnect

// Word connect, from the hub: one screen at a time of the lists, the level that is played, and its result. It
// gives the rules a wallet, a save and ads.
class WordConnectPopup : public MiniGamePopup, public WordConnect::IMiniGameHandler {
 public:
  static void Describe(engine::Description<WordConnectPopup, MiniGamePopup>& it);
  static inline const Synced<int> GamePoints{"word_connect_points"};

  void Show() override;
  // The back key and the bar's button: the level before, the list before, and at last the way out.
  void Close() override { Back("back"); }
  void OnCloseTap() override { Back("close"); }

  // After a level
  void OnNext();
  void ShowCategories();

  // Used by its screens, and by testers
  static const WordConnectData& Config();
  enum class Screen { None, Packs, Levels, Game, Complete };
  Screen CurrentScreen() const { return screen; }
  void Go(Screen next);
  void Play(int level);  // from the lists, which it leads back to
  const WordConnect::GameController& Rules() const { return *rules; }
  WordEvents::More HowItWent() const;
  // Of the screen with a level's result.
  void TellInterim(const std::string& button, const std::string& action = "tap") const;
  static std::string ExtraWordsLocalised(int count);  // "extra words"
  void OnSpelled(std::string word);
  void SkipLevel();
  void PlayNextLevelSilently();
  void SetProgress(int completedLevels);

  void Tell(OpenScreens& screens) const override;

  // Told by the rules
  int GetReward(int gameLevelNumber) const override { return Config().GetReward(gameLevelNumber); }
  void OnGameProgress(bool isReplay) override;
  void OnLevelComplete(const WordConnect::LevelEnd& end) override;
  void OnExtraWordFound(int extraWords) override;
  void OnCoinedWordFound(const std::vector<WordConnect::WordData::Cell>& cells) override;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  int Level() const { return rules->Level().GameLevelNumber; }
  void Show(Screen next);
  void SetBackground(const engine::Sprite& next);
  bool GoBack();
  void Back(const std::string& how);
  void AskToLeave(const std::string& how);
  void Leave();

  void StartLevel(int number, const std::string& reason);
  void LevelStarted(const std::string& reason);
  void ShowResult();
  void OnSpelling(std::string letters);
  void FlyWord(engine::Node* to);
  void GoToCategories();

  std::unique_ptr<WordConnect::GameController> rules;
  Screen screen = Screen::None;
  std::vector<Screen> backStack;
  engine::TaskHandle ending;

  engine::Ref<WordConnect::UIController> lists;
  engine::Ref<engine::Node> gamePanel;
  engine::Ref<WordHelp> help;
  engine::Ref<ChapterCompleteScreen> completePanel;
  engine::Ref<engine::Image> place, placeBefore;
  engine::Ref<engine::Label> screenTitle, screenSubtitle;

  engine::Ref<WordConnect::WordBoard> board;
  engine::Ref<WordConnect::LetterWheel> letterWheel;
  engine::Ref<engine::Image> spelledGround;
  engine::Ref<engine::Label> spelledText;
  engine::Ref<engine::Node> extraWords;
  engine::Ref<engine::Label> extraWordsText, extraWordsLabel;
};

}  // namespace vym
