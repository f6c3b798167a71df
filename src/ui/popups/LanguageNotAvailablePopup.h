#pragma once

#include "ui/popups/MessagePopup.h"

namespace engine {
class Image;
}

namespace vym {

// The story does not speak the player's language: may it go on in English? LanguageManager tells the answer.
class LanguageNotAvailablePopup : public MessagePopup {
 public:
  static void Describe(engine::Description<LanguageNotAvailablePopup, MessagePopup>& it);

  void SetInfo(const std::string& _language, int _storyNumber);
  void Show() override;
  void OnYes() { Respond("yes", true); }
  void OnNo() { Respond("no", false); }
  void CloseTap() { Respond("close", false); }
  void Close() override { Respond("back", false); }

 private:
  void Respond(const std::string& button, bool response);
  void TriggerLanguageNoAvailEvents(const std::string& action, const std::string& button_name) const;

  std::string language;
  engine::Ref<engine::Image> StoryIcon;
  engine::Ref<engine::Label> noLanguagePopupText, noLanguagePopupText2, noLanguagePopupText3;
};

}  // namespace vym
