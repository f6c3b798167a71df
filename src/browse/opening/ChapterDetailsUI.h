#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class Image;
class Label;
class Slider;
}  // namespace engine

namespace vym {

// The card of the chapter that is being opened: its story's picture, what it is called and about, and how far
// the loading is. Only the chapter itself closes it, or the player once the loading has stalled.
class ChapterDetailsUI : public Popup {
 public:
  static void Describe(engine::Description<ChapterDetailsUI, Popup>& it);

  void SetInfo(bool isHideChapter, bool showTheme);
  void Show() override;
  void HideSlider();
  void ClosePopup();
  void Close() override {}
  void OnCloseButton();

  // Filled by whoever loads, from 0 to 1.
  engine::Ref<engine::Slider> loadingBar;

 protected:
  void Disabled() override;

 private:
  engine::Task OfferWayHome();

  engine::Ref<engine::Label> ChapterNumber, ChapterName, ChapterDesc, HintText;
  engine::Ref<engine::Image> StoryIntro, bg, gradiant;
  engine::Ref<engine::Node> closeButton;
  double shownAt = 0;
};

}  // namespace vym
