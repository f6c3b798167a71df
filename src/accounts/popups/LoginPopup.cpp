#include "accounts/popups/LoginPopup.h"

#include "analytics/events/app/AccountEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void LoginPopup::Describe(Description<LoginPopup, Popup>& it) {
  it.Fields(FIELD(appleButton), FIELD(captions));
}
REGISTER(LoginPopup);

static const char* SignInSource() {
  return Scenes::ActiveName() == "ChapterEndScreen" ? "levelend" : "story_select_screen";
}

void LoginPopup::Enabled() { LoginHandler::onLoginSuccess->Add({this, &LoginPopup::OnLoginSuccess}); }
void LoginPopup::Disabled() { LoginHandler::onLoginSuccess->Remove({this, &LoginPopup::OnLoginSuccess}); }

// Nobody can sign in there on this device.
void LoginPopup::SetInfo(ActionWith<bool> onClosed) {
  onLoginProcessComplete = std::move(onClosed);
  appleButton->SetActive(false);
  for (const Ref<Label>& caption : captions) {
    caption->SetText(FormatText(TextLocalization::Get("continue_with"), caption->Text()));
  }
}

void LoginPopup::Show() {
  wasShown = true;
  In(Store::Device).SaveLocal();
  AccountEvents::DisplaySignInEvents("auto", SignInSource());
  Popup::Show();
}

void LoginPopup::Close() {
  AccountEvents::DisplaySignInEvents("tap", SignInSource(), "close");
  ActionWith<bool> answer = onLoginProcessComplete;
  Popup::Close();
  answer(false);
}

}  // namespace vym
