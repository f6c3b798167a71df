#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "state/Place.h"

namespace engine {
class Label;
}

namespace vym {

class EndscreenInfo;
class TextLocalize;

// After every chapter: offers the next one, the same again, and the way home. It keeps no books, so that it
// can be opened as often as one likes.
class ChapterEnd : public engine::Component {
 public:
  static void Describe(engine::Description<ChapterEnd, engine::Component>& it);

  void OnNext();
  void Continue();
  void Replay();
  void Home();
  void OpenChapterList();
  void FollowInsta();

 protected:
  void Started() override;

 private:
  bool CanShowRateUs() const;
  bool CanShowFollowInstaPopup() const;
  void ShowFollowInstaPopup();
  void FollowAndContinue();
  void ShowMoves();
  bool IsNextOut() const;
  bool IsLost() const;
  void Play(const Place& chapter, const std::string& source);
  void PlayFromList(const Place& chapter) { Play(chapter, "end_screen_chapters_list"); }
  void SlideIn();

  Place finished, next;

  engine::Ref<engine::Node> headerPanel, chapterDetails, footerPanel, promo, MoveIcon, replay;
  engine::Ref<engine::Label> MoveText, replayText, chaptersText;
  engine::Ref<TextLocalize> nextButtonText;
  engine::Ref<EndscreenInfo> endscreenInfo;
};

}  // namespace vym
