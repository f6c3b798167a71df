#pragma once

#include "engine/tree/Component.h"
#include "state/Saved.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;
class WordConnectPopup;

namespace WordConnect {
class GameController;
}

// What helps in a level of word connect: hints, free, for a video or for coins; other letters; the next
// level. The first press of each only explains it.
class WordHelp : public engine::Component {
 public:
  struct Lesson;
  static void Describe(engine::Description<WordHelp, Component>& it);
  static inline const Synced<int> SkipLevelCounterWC{"SkipLevelCounterWC"};
  static inline const OnDevice<bool> IsFTUEHowToPlayDone{"FTUE_HowToPlay"};

  void LevelStarted(WordConnect::GameController& level);
  void ExplainExtraWords();

  void ShowHint();
  void OnCoinHints();
  void OnPlaceTapped();
  // Whether a place was to be chosen.
  bool StopChoosing();
  void ShuffleLetters();
  void SkipLevel();
  void OnClickHowToPlay();

 private:
  int Level() const;
  WordConnectPopup& Game() const;
  void ShowBadges();
  // False while it is explained.
  bool WasExplained(const Lesson& lesson, engine::Action then = {});
  void ShowVideo(const char* placement, const char* button, engine::ActionWith<AdResult> then);
  void OnHintVideo(AdResult result);
  void OnCoinHint(int which);
  void PayFor(int hint);
  void OnSkipVideo(AdResult result);

  WordConnect::GameController* rules = nullptr;
  int freeHintCount = 0;
  engine::Ref<engine::Node> choosing, hintRVIcon, skipRVIcon;
  engine::Ref<engine::Label> freeHintCounterText, skipLevelCounterText;
};

}  // namespace vym
