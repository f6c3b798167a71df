#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "state/Place.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class Label;
}

namespace vym {

class ChapterPreview;
class ServerTimeFetcher;
class TextLocalize;

// The screen of a story that was begun, for whoever goes straight to it: the same as its page at home.
//   ChapterPlayNew::Open(155);
class ChapterPlayNew : public engine::Component, public TakesBack {
 public:
  static void Describe(engine::Description<ChapterPlayNew, engine::Component>& it);
  static void Open(int story);

  void Play();
  void PlayChapter(const Place& chapter);
  void OpenChapterList();
  void OpenSettings();
  void SkipDialogue(bool on);
  void OnBackButton();

  BackTurn TurnForBack() const override { return BackTurn::Screen; }
  bool OnBackKey() override;

 protected:
  void Started() override;

 private:
  void LearnWhatIsOut();
  void FetchDate();
  void Launch(const Place& chapter, const std::string& source);

  static inline engine::PerLaunch<int> story{0};  // 0: the one that is being read
  engine::Ref<ChapterPreview> preview;
  engine::Ref<engine::Label> storyName;
  engine::Ref<TextLocalize> allChaptersText;
  engine::Ref<engine::Node> SkipDialogueToggle;
  engine::Ref<ServerTimeFetcher> serverTimeFetcher;
};

}  // namespace vym
