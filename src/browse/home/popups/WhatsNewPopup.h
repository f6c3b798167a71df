#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class StoryPlayHandler;
class TextLocalize;

// Tells of a story that is new.
class WhatsNewPopup : public Popup {
 public:
  static void Describe(engine::Description<WhatsNewPopup, Popup>& it);
  void SetInfo(int storyID, StoryPlayHandler* playHandler, engine::Action onPlay, engine::Action onCancel);
  void Show() override;
  void OnPlay();
  void Close() override;

 private:
  engine::Ref<StoryPlayHandler> playHandler;
  int storyID = 0;
  engine::Action onPlay, onCancel;
  engine::Ref<engine::Image> BannerImage;
  engine::Ref<engine::Label> titleText;
  engine::Ref<TextLocalize> categoryName, descriptionText;
};

}  // namespace vym
