#include "accounts/popups/WelcomePopup.h"

#include "analytics/events/app/AccountEvents.h"
#include "browse/settings/SettingsUIScript.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "start/GameManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void WelcomePopup::Describe(Description<WelcomePopup, OKPopup>& it) {
  it.Fields(FIELD(profileImage), FIELD(Bg)).Operations(OPERATION(OnOkay));
}
REGISTER(WelcomePopup);

void WelcomePopup::Open(Action okEvent) {
  auto* popup = PopupManager::Instance().Open<WelcomePopup>("WelcomePopup");
  if (!popup) return okEvent();
  popup->SetInfo("", TextLocalization::Get("welcome_text"), okEvent);
  popup->Show();
}

void WelcomePopup::SetInfo(const std::string& title, const std::string& desc, Action okEvent,
                           const std::string& okay, const std::string& language, bool showClose) {
  std::string greeting = title;
  if (UserInfo* user = SocialManager::Instance().GetUserInfo(GameManager::GetFirebaseLoggedInPlatform())) {
    greeting = TextLocalization::Get("welcome_profile_name");
    Letters::Replace(greeting, "{profile_name}", user->displayName);
    GameManager::Instance()->Start(UserInfo::SetProfilePic(*user, profileImage));
  }
  OKPopup::SetInfo(greeting, desc, okEvent, okay, language, showClose);
}

void WelcomePopup::Show() {
  bool inSettings = PopupManager::Instance().GetPopupOfType<SettingsUIScript>();
  source = Scenes::ActiveName() == "ChapterEndScreen" ? "levelend"
           : inSettings                               ? "home_settings"
                                                      : "story_select_screen";
  AccountEvents::WelcomePopupEvents("shown", source, AccountEvents::PlatformName());
  OKPopup::Show();
}

void WelcomePopup::Leave(const std::string& button) {
  if (std::exchange(isLeaving, true)) return;
  AccountEvents::WelcomePopupEvents("tap", source, AccountEvents::PlatformName(), button);
  Node* settings = Scenes::FindNode("settings");
  if (source == "home_settings" || !settings) return CloseNow();
  constexpr float flight = 0.3f, aside = 60;
  Tween::Sequence(this)
      .Append(Tween::MoveWorld(content, settings->WorldPosition() + Vec2{aside, 0}, flight))
      .Join(Tween::Scale(content, 0, flight))
      .Join(Tween::Fade(Bg, 0, 0.1f))
      .OnComplete({this, &WelcomePopup::CloseNow});
}

}  // namespace vym
