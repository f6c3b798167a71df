#pragma once

#include <string>

#include "ui/popups/PopupManager.h"

namespace vym {

// All languages of the game, each by its own name. A change is asked for, then the screen comes again in the
// new language; a chapter goes on where it was.
class SelectLanguagePopup : public Popup {
 public:
  static void Describe(engine::Description<SelectLanguagePopup, Popup>& it);
  void Show() override;
  void Close() override;

 protected:
  void Created() override;

 private:
  void ChangeLanguage(std::string language, bool on);
  void ShowPopup();
  void OnNoLanguageResponse(bool response);
  void ApplyLanguageChange();
  void CancelLanguageChange() { SetLanguage(); }
  void SetLanguage();
  static void onSceneLoad() { PopupManager::Instance().ClosePopupExceptManualPopup(); }

  engine::Ref<engine::Node> rows;
  std::string tempSelectedLanguage;
};

}  // namespace vym
