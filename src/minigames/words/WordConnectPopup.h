#pragma once

#include <memory>

#include "analytics/events/WordEvents.h"
#include "minigames/WordConnectData.h"
#include "minigames/words/WordGame.h"
#include "rewards/Winnings.h"
#include "rewards/hub/MiniGamePopup.h"

namespace engine {
class Image;
class Label;
class ScrollView;
class Sprite;
class Slider;
}  // namespace engine

namespace vym {

enum class AdResult;
class CoinFlyAnimation;
class PriceTag;

namespace WordConnect {
class LetterWheel;
class WordBoard;
}  // namespace WordConnect

// Word connect, from the hub: its packs, the levels of one category, the level that is played, and what it
// brought. It gives the rules a wallet, a save and ads.
class WordConnectPopup : public MiniGamePopup, public WordConnect::IMiniGameHandler {
 public:
  struct Lesson;
  static void Describe(engine::Description<WordConnectPopup, MiniGamePopup>& it);
  static inline const Synced<int> SkipLevelCounterWC{"SkipLevelCounterWC"};
  static inline const OnDevice<bool> IsFTUEHowToPlayDone{"FTUE_HowToPlay"};

  void Show() override;
  // The back key and the bar's button: the level before, the list before, and at last the way out.
  void Close() override { Back("back"); }
  void OnCloseTap() override { Back("close"); }

  // In a level
  void ShowHint();
  void ShuffleLetters();
  void SkipLevel();
  void OnClickHowToPlay();

  // After it
  void OnClaim();
  void OnClaim2X();
  void OnNext();
  void ShowCategories();
  void PlayOn();  // from the list of packs

  // Also used by testers
  enum class Screen { None, Packs, Levels, Game, Complete };
  Screen CurrentScreen() const { return screen; }
  const WordConnect::GameController& Rules() const { return *rules; }
  void OnSpelled(std::string word);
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
  void Disabled() override;

 private:
  static const WordConnectData& Config();
  int Level() const { return rules->Level().GameLevelNumber; }
  void Go(Screen next, bool remembers = true);
  void ShowScreen();
  void SetBackground(const engine::Sprite& next);
  bool GoBack();
  void Back(const std::string& how);
  void AskToLeave(const std::string& how);
  void Leave(const std::string& how);

  void StartLevel(int number, const std::string& reason);
  void LevelStarted(const std::string& reason);
  void OnSpelling(std::string letters);
  void FlyWord(engine::Node* to);
  void ShowBadges();
  // The first press only explains. False while it does.
  bool WasExplained(const Lesson& lesson, engine::Action then = {});
  void ShowVideo(const char* placement, engine::ActionWith<AdResult> then);
  void OnHintVideo(AdResult result);
  void OnSkipVideo(AdResult result);
  void SkipNow();

  void ShowComplete();
  void OnDoubled(AdResult result);
  void ShowNextBox();
  WordEvents::More HowItWent() const;

  void FillPacks();
  engine::Task ShowCurrentPack();
  void FillLevels();
  void OnCategory(int pack, int category);
  void OnLevel(int number);
  int NextLevel() const;
  void TellLocked(int number);

  std::unique_ptr<WordConnect::GameController> rules;
  std::optional<WordConnect::LevelEnd> end;
  Winnings winnings;
  Screen screen = Screen::None;
  std::vector<Screen> backStack;
  int selectedPack = 0, selectedCategory = 0, freeHintCount = 0;
  engine::TaskHandle ending;

  engine::Ref<engine::Node> packsPanel, levelsPanel, gamePanel, completePanel;  // one for each screen
  engine::Ref<engine::Image> place, placeBefore;
  engine::Ref<engine::Label> screenTitle, screenSubtitle;

  engine::Ref<WordConnect::WordBoard> board;
  engine::Ref<WordConnect::LetterWheel> letterWheel;
  engine::Ref<engine::Image> spelledGround;
  engine::Ref<engine::Label> spelledText, freeHintCounterText, skipLevelCounterText;
  engine::Ref<engine::Node> hintRVIcon, skipRVIcon, extraWords;
  engine::Ref<engine::Label> extraWordsText, extraWordsLabel;
  engine::Ref<CoinFlyAnimation> coinFlyAnimation;

  engine::Ref<engine::Node> claimBox, nextBox;
  engine::Ref<engine::Label> wonTitle, nextTitle, categoryText, extraText, playText;
  engine::Ref<engine::Slider> categoryProgress;
  engine::Ref<PriceTag> won, single, doubled;

  engine::Ref<engine::Node> packRows, levelRows, playOn;
  engine::Ref<engine::ScrollView> packScrollRect;
  engine::Ref<engine::Label> playOnText;
};

}  // namespace vym
