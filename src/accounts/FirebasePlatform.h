#pragma once

#include "accounts/SocialManager.h"
#include "services/Accounts.h"

namespace vym {

// Signs in to the publisher's accounts with what another provider says of the player. All these platforms
// share one signed-in account; each counts as signed in when its provider leads there.
class FirebasePlatform : public SocialManager::Platform {
 public:
  void Init(SocialManager::Progress onPlatformProgressEvent) override;
  void Login() override;
  void Logout() override;
  void UnLink() override;
  void DeleteAccount(engine::ActionWith<bool> callback) override;
  bool IsLoggedIn() const override;

 protected:
  FirebasePlatform(SocialManager::Type selected, const char* providerType)
      : Platform(selected), providerType(providerType) {}

  // Asks the provider who is playing. A sign-in that is left open ends by itself: after a time during which
  // the game was in front. What is answered later counts no more.
  void AskProvider();
  virtual void OnProviderAnswer(services::Outcome outcome, std::string token);
  // With what the provider gave as a proof.
  void SignIn(const std::string& proof);
  void Fail(SocialManager::SocialProcessResult result);
  virtual std::string PictureAddress(const std::string& address) const { return address; }
  // The account is signed out; the provider should forget the player too.
  virtual void LeaveProvider() {}

  const char* const providerType;

  void FocusChanged(bool focused) override { hasFocus = focused; }

 private:
  void BeginSignIn();
  engine::Task WatchSignIn();
  void UpdateUserInfo();
  void OnSignedIn(services::Outcome outcome);
  void OnUnlinked(services::Outcome outcome);
  void OnDeleted(engine::ActionWith<bool> callback, services::Outcome outcome);

  bool isSigningIn = false, hasFocus = true;
};

class FirebaseGooglePlatform : public FirebasePlatform {
 public:
  FirebaseGooglePlatform() : FirebasePlatform(SocialManager::Type::F_GOOGLE, "google.com") {}
  void Login() override;

 protected:
  std::string PictureAddress(const std::string& address) const override;
  void LeaveProvider() override;
};

class FirebaseApplePlatform : public FirebasePlatform {
 public:
  FirebaseApplePlatform() : FirebasePlatform(SocialManager::Type::F_APPLE, "apple.com") {}
};

class FirebaseAnonymousPlatform : public FirebasePlatform {
 public:
  FirebaseAnonymousPlatform() : FirebasePlatform(SocialManager::Type::F_ANONYMOUS, "anonymous") {}
};

class FirebaseGPGSPlatform : public FirebasePlatform {
 public:
  FirebaseGPGSPlatform() : FirebasePlatform(SocialManager::Type::F_GPGS, "gpgs") {}
  void Login() override;
  void ShowAchievements() override;
  void UnlockAchievements(const std::string& id, engine::ActionWith<bool> callback) override;

 private:
  void OnAccess(std::string code);
};

}  // namespace vym
