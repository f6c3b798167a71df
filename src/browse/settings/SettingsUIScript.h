#pragma once

#include "accounts/SocialManager.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Toggle.h"
#include "ui/LegalPages.h"
#include "ui/popups/Popup.h"

namespace engine {
class Image;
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
  void SetProfilePanel(SocialManager::Type platform);
  void SetLoginPanel();
  void Show() override;
  void Close() override;
  // Nobody is told.
  void SilentClose() { Popup::Close(); }

  void OnSoundToggle();
  void OnAutoPlayChange(float value);
  void ShowLanguagePopup();
  void OnSignIn();
  void OnShowAchievements();
  void RemoveAds();
  void OnFeedback();
  void OnPrivacyPolicy();
  void TermsOfService();
  void OnCopyUserID();

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  static void triggerOpenSettings(const std::string& action);

  engine::Ref<engine::Toggle> Sound;
  engine::Ref<engine::Slider> autoPlaySlider;
  engine::Ref<engine::Label> userID, chosenLanguage;
  // Home and the chapter's end have account buttons; elsewhere there is only the id.
  engine::Ref<engine::Node> loginPanel, profilePanel, accountPanel;
  engine::Ref<engine::Node> feedbackRow;  // about a story that is being read
  engine::Ref<engine::Label> nameText;
  engine::Ref<engine::Image> profilePic;
  engine::Sprite defaultProfileSprite;

  static inline engine::PerLaunch<std::string> PopupSource;
};

}  // namespace vym
