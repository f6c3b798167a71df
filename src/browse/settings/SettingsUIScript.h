#pragma once

#include "engine/widgets/Toggle.h"
#include "ui/LegalPages.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vym {

// The player's switches: sound, auto-play, language; and the id that support asks for.
class SettingsUIScript : public Popup {
 public:
  static void Describe(engine::Description<SettingsUIScript, Popup>& it);

  // The screen that it was last opened or closed on, as events name it.
  static const std::string& GetPopupSource() { return *PopupSource; }
  // The same for what is tapped in it; over the store that is the store.
  static std::string GetSource();

  void SetInfo();
  void Show() override;
  void Close() override;
  // Nobody is told.
  void SilentClose() { Popup::Close(); }

  void OnSoundToggle();
  void OnAutoPlayChange(float value);
  void ShowLanguagePopup();
  void OnShowAchievements();
  void OnPrivacyPolicy();
  void TermsOfService();
  void OnCopyUserID();

 protected:
  void Disabled() override;

 private:
  static void triggerOpenSettings(const std::string& action);

  engine::Ref<engine::Toggle> Sound;
  engine::Ref<engine::Slider> autoPlaySlider;
  engine::Ref<engine::Label> userID, chosenLanguage;

  static inline engine::PerLaunch<std::string> PopupSource;
};

}  // namespace vym
