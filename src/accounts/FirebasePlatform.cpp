/*
 * Carries a sign-in from the provider's answer to the shared account and reports how it ended.
 * AskProvider leads to OnProviderAnswer, SignIn and OnSignedIn, which ends in UpdateUserInfo or
 * Fail; the plain Login starts at SignIn. isSigningIn is set while a try is open: WatchSignIn ends
 * one that takes too long, and what is answered after that is taken back instead of used. Leaving,
 * unlinking and deleting clear status and userInfo before they report.
 */
#include "accounts/FirebasePlatform.h"

#include "accounts/popups/AchievementsPopup.h"
#include "engine/files/Preferences.h"
#include "services/GameServices.h"
#include "services/Provider.h"

using namespace engine;
using services::Accounts;
using services::GameServices;
using services::Outcome;
using services::Provider;

namespace vym {

using enum SocialManager::SocialProcessResult;
using SocialState = SocialManager::SocialState;

static constexpr int longestSignIn = 15;  // seconds

void FirebasePlatform::Init(SocialManager::Progress onPlatformProgressEvent) {
  Platform::Init(std::move(onPlatformProgressEvent));
  // An account that outlived the game's removal is left behind.
  std::string known = fmt::format("{}_logout_ftue", providerType);
  // The mark is kept for each provider, as "google.com_logout_ftue". Once it is set, later
  // launches keep the account.
  if (!Preferences::HasKey(known)) {
    if (IsLoggedIn()) Logout();
    Preferences::SetInt(known, 1);
    Preferences::Flush();
  }
  if (IsLoggedIn()) UpdateUserInfo();
}

bool FirebasePlatform::IsLoggedIn() const {
  auto account = Accounts::Current();
  return account && account->IsLinked(providerType);
}

// Reads the current account without asking whether there is one, so it belongs after IsLoggedIn or
// a successful answer.
void FirebasePlatform::UpdateUserInfo() {
  auto account = Accounts::Current();
  isSigningIn = false;
  status = SocialState::VERIFIED;
  userInfo = UserInfo{account->id, account->name, PictureAddress(account->photo)};
  Report(SUCCESS);
}

void FirebasePlatform::Fail(SocialManager::SocialProcessResult result) {
  isSigningIn = false;
  status = SocialState::NONE;
  Report(result);
}

void FirebasePlatform::Login() {
  if (!IsLoggedIn()) SignIn(providerType);
}

void FirebasePlatform::BeginSignIn() {
  // SignIn comes here again after AskProvider; thanks to the exchange the second call starts no
  // second watch.
  if (!std::exchange(isSigningIn, true)) Start(WatchSignIn());
}

Task FirebasePlatform::WatchSignIn() {
  for (int waited = 0; waited < longestSignIn;) {
    co_await RealSeconds(1);
    if (!isSigningIn) co_return;
    // Time spent outside the game doesn't count: 40 seconds away and 5 in front make 5 of the 15.
    if (hasFocus) ++waited;
  }
  Fail(FAILED);
}

void FirebasePlatform::AskProvider() {
  BeginSignIn();
  Provider::LogIn(providerType, {this, &FirebasePlatform::OnProviderAnswer});
}

void FirebasePlatform::OnProviderAnswer(Outcome outcome, std::string token) {
  if (!isSigningIn) return LeaveProvider();
  if (outcome == Outcome::Success) return SignIn(token);
  Fail(outcome == Outcome::Cancelled ? USER_CANCELLED : FAILED);
}

void FirebasePlatform::SignIn(const std::string& proof) {
  BeginSignIn();
  Accounts::SignIn(providerType, proof, {this, &FirebasePlatform::OnSignedIn});
}

void FirebasePlatform::OnSignedIn(Outcome outcome) {
  // The try was given up before this answer came. A late success is signed out again, as the
  // player has been told that it failed.
  if (!isSigningIn) {
    if (outcome == Outcome::Success) Accounts::SignOut();
    if (!IsLoggedIn()) LeaveProvider();  // else another try was quicker
    return;
  }
  if (outcome == Outcome::Success) return UpdateUserInfo();
  Fail(outcome == Outcome::Cancelled ? USER_CANCELLED : FAILED);
  LeaveProvider();
}

void FirebasePlatform::Logout() {
  status = SocialState::NONE;
  userInfo.reset();
  Accounts::SignOut();
  Report(SUCCESS);
  LeaveProvider();
}

void FirebasePlatform::UnLink() { Accounts::Unlink(providerType, {this, &FirebasePlatform::OnUnlinked}); }

void FirebasePlatform::OnUnlinked(Outcome outcome) {
  // After a refusal the account is still linked, so status and userInfo stay.
  if (outcome != Outcome::Success) return Report(FAILED);
  status = SocialState::NONE;
  userInfo.reset();
  Report(SUCCESS);
  LeaveProvider();
}

void FirebasePlatform::DeleteAccount(ActionWith<bool> callback) {
  Accounts::DeleteCurrent({this, &FirebasePlatform::OnDeleted, callback});
}

void FirebasePlatform::OnDeleted(ActionWith<bool> callback, Outcome outcome) {
  bool isDeleted = outcome == Outcome::Success;
  if (isDeleted) {
    status = SocialState::NONE;
    userInfo.reset();
  }
  // The callback gets the result before Report passes it on.
  callback(isDeleted);
  Report(isDeleted ? SUCCESS : FAILED);
  if (isDeleted) LeaveProvider();
}

void FirebaseGooglePlatform::Login() {
  if (!IsLoggedIn()) AskProvider();
}

void FirebaseGooglePlatform::LeaveProvider() { Provider::LogOut(providerType); }

// A larger picture of the same player.
std::string FirebaseGooglePlatform::PictureAddress(const std::string& address) const {
  std::string larger = address;
  // The 5 is the length of "s96-c"; an address without it is returned unchanged.
  size_t size = larger.find("s96-c");
  if (size != larger.npos) larger.replace(size, 5, "s512-c");
  return larger;
}

void FirebaseGPGSPlatform::Login() {
  status = SocialState::NONE;
  GameServices::RequestServerAccess({this, &FirebaseGPGSPlatform::OnAccess});
}

void FirebaseGPGSPlatform::OnAccess(std::string code) {
  // The watch starts in SignIn, so the wait for this code has no limit here. If the accounts then
  // refuse, Fail sets status back to NONE.
  if (code.empty()) return Fail(FAILED);
  status = SocialState::VERIFIED;
  SignIn(code);
}

void FirebaseGPGSPlatform::ShowAchievements() { AchievementsPopup::Open(); }

void FirebaseGPGSPlatform::UnlockAchievements(const std::string& id, ActionWith<bool> callback) {
  GameServices::UnlockAchievement(id, callback);
}

}  // namespace vym
