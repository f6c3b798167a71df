/*
 * Shows the icon of the signed-in account and a matching text, and follows SocialManager's state
 * changes while it is enabled.
 */
#include "accounts/LoginButtonUI.h"

#include <array>

#include "accounts/SocialManager.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void LoginButtonUI::Describe(Description<LoginButtonUI, Component>& it) {
  it.Fields(FIELD(icons), FIELD(stateText));
}
REGISTER(LoginButtonUI);

void LoginButtonUI::Enabled() {
  SocialManager::Instance().OnSocialStateChange.Add({this, &LoginButtonUI::UpdateLoginState});
  // The state may have changed while nobody was listening here.
  UpdateLoginState();
}
void LoginButtonUI::Disabled() {
  SocialManager::Instance().OnSocialStateChange.Remove({this, &LoginButtonUI::UpdateLoginState});
}

void LoginButtonUI::UpdateLoginState() {
  using enum SocialManager::Type;
  // The icons are matched by position, so their order in the scene must be this one.
  constexpr std::array platforms{F_GOOGLE, F_FACEBOOK, F_APPLE};
  bool isSignedIn = false;
  for (size_t i = 0; i < icons.size() && i < platforms.size(); ++i) {
    // Only the first platform that is signed in gets its icon, even if several are linked.
    bool isShown = !isSignedIn && SocialManager::Instance().IsLoggedIn(platforms[i]);
    icons[i]->SetActive(isShown);
    isSignedIn |= isShown;
  }
  stateText->SetKey(isSignedIn ? "signed_in" : "sign_in");
}

}  // namespace vym
