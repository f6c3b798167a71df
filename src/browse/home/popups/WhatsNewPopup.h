#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class TextLocalize;

// Tells of a story that is new.
class WhatsNewPopup : public Popup {
 public:
  static void Describe(engine::Description<WhatsNewPopup, Popup>& it);
  void SetInfo(int storyID, engine::Action onPlay, engine::Action onCancel);
  void Show() override;
  void OnPlay();
  void Close() override;

 private:
  int storyID = 0;
  engine::Action onPlay, onCancel;
  engine::Ref<engine::Image> BannerImage;
  engine::Ref<engine::Label> titleText;
  engine::Ref<TextLocalize> categoryName, descriptionText;
};

}  // namespace vym
