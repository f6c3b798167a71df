#pragma once

#include "accounts/LoginHandler.h"
#include "state/Saved.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
}

namespace vym {

// Invites the player to keep their stories in an account. It ends by itself when they have signed in.
class LoginPopup : public Popup {
 public:
  // They have been invited, or signed in by themselves: home does not ask again.
  static inline const OnDevice<bool> wasShown{"login_popup_shown"};
  static void Describe(engine::Description<LoginPopup, Popup>& it);

  // Told "false" when it was closed.
  void SetInfo(engine::ActionWith<bool> onClosed);
  void Show() override;
  void Close() override;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void OnLoginSuccess() { Popup::Close(); }
  engine::Ref<engine::Node> appleButton;
  std::vector<engine::Ref<engine::Label>> captions;  // each names its platform
  engine::ActionWith<bool> onLoginProcessComplete;
};

}  // namespace vym
