/*
 * Signs in to the device's game services, silently or with the player taking part. Both ways end
 * in OnSignedIn, which sets status and reports; LoginInteractive goes there directly when the
 * player is signed in already.
 */
#include "accounts/GPGSPlatform.h"

using services::GameServices;
using services::Outcome;

namespace vym {

void GPGSPlatform::Login() { GameServices::SignInSilently({this, &GPGSPlatform::OnSignedIn}); }

void GPGSPlatform::LoginInteractive() {
  if (IsLoggedIn()) return OnSignedIn(Outcome::Success);
  GameServices::SignIn({this, &GPGSPlatform::OnSignedIn});
}

void GPGSPlatform::OnSignedIn(Outcome outcome) {
  using enum SocialManager::SocialProcessResult;
  bool isSignedIn = outcome == Outcome::Success;
  status = isSignedIn ? SocialManager::SocialState::VERIFIED : SocialManager::SocialState::NONE;
  Report(isSignedIn ? SUCCESS : FAILED);
}

}  // namespace vym
