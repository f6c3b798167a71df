#pragma once

#include <array>
#include <string>

#include "state/Place.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
class ScrollView;
}  // namespace engine

namespace vym {

class ChapterListBlock;
class FavouriteButton;
class PartTabs;
class TextLocalize;

// All chapters of a story, a row for each: what it is about, and whether it can be read. A story of two parts
// has a list for each. It starts none itself: whoever opens it says how one is played there.
//   ChapterListScript::Open({.story = 155, .source = "levelend", .play = {this, &ChapterEnd::PlayFromList}});
class ChapterListScript : public Popup {
 public:
  struct Opener {
    int story = 1;
    std::string source;              // as events name the screen
    engine::ActionWith<Place> play;  // the chapter that was tapped
    // From part 2, before part 1 is finished: back to that. Without it part 1 is played where it goes on.
    engine::Action playPrevious;
  };
  static void Describe(engine::Description<ChapterListScript, Popup>& it);
  static void Open(Opener opener);

  void Show() override;
  void Close() override;
  void ShowPart(int part);
  void OnShare();
  void PlayPrevious();

 private:
  void SetInfo(Opener opener);
  void PopulateList(int part);
  void ExplainPart2();
  void Play(Place chapter);
  engine::Task RevealBookmark();

  Opener opener;
  int currentPartShowing = 1;
  engine::Ref<engine::Label> storyName;
  engine::Ref<PartTabs> StoryPartBanner;
  engine::Ref<TextLocalize> onePartText;  // in the place of the tabs
  engine::Ref<engine::Node> contentPanelPart1, contentPanelPart2;
  engine::Ref<engine::ScrollView> ChapterListPanel;
  engine::Ref<FavouriteButton> favorite;
  engine::Ref<ChapterListBlock> currentChapterBlock;
};

}  // namespace vym
