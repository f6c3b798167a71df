#pragma once

#include "engine/picture/Sprite.h"
#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
}

namespace vym {

// Offers to change to another language. After a yes it stays: the change loads the screen again.
class LanguageAvailablePopup : public MessagePopup {
 public:
  static void Describe(engine::Description<LanguageAvailablePopup, MessagePopup>& it);

  void SetInfo(const std::string& PopupText, int _storyNumber, engine::Action yesEvent,
               engine::Action noEvent, const std::string& language);
  void Show() override;
  void ChangeLanguage();
  void Cancel() { Refuse("no"); }
  void CloseButton() { Refuse("close"); }
  void Close() override { Refuse("back"); }

 private:
  void Refuse(const std::string& button);

  engine::Action YesEvent, NoEvent;
  std::string changeLanguage;
  engine::Ref<engine::Image> StoryIcon;
  engine::Ref<engine::Label> LanguagePopupText;
  engine::Sprite defaultImage;
};

}  // namespace vym
