#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

class EndscreenInfo;

// After every chapter: keeps the books, decides what comes next, and offers it.
class ChapterEnd : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterEnd, engine::Component>& it);

  // Where the start of the next chapter says that it came from.
  static inline engine::PerLaunch<std::string> start_level_source;
  static inline engine::PerLaunch<int> SessionCompletedChapters{0};

  void OnNext();
  void Continue();
  void Replay();
  void Home();

  // From the chapter that is over to the next one, and back.
  void UpdateValues();
  void ResetValues();

 protected:
  void Started() override;

 private:
  void KeepBooks();
  void FinishPart() const;
  bool checkStoryEnded() const { return islastchapter && (finishedPart != 1 || partCount == 1); }
  bool CanShowRateUs() const;
  void NextMoveicon();
  void ShowMoves();
  void PlayNextFromEnd();
  void GoHome() const;
  void SlideIn();

  // What was played, whatever has become current since.
  int finishedPart = 1, finishedChapter = 1, partCount = 1;
  bool islastchapter = false;  // of its part

  engine::Ref<engine::Node> headerPanel, chapterDetails, footerPanel, MoveIcon;
  engine::Ref<engine::Label> MoveText;
  engine::Ref<EndscreenInfo> endscreenInfo;
};

}  // namespace vym
