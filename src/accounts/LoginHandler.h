#pragma once

#include "accounts/SocialManager.h"
#include "engine/app/PerLaunch.h"

namespace vym {

// What the account buttons of a screen do: sign in, sign out, delete the account. What becomes of the
// player's progress is decided by AccountProgress.
class LoginHandler : public engine::Component {
 public:
  using Type = SocialManager::Type;
  static void Describe(engine::Description<LoginHandler, engine::Component>& it);

  static inline engine::PerLaunch<engine::Event<Type>> onLoginSuccess;
  static inline engine::PerLaunch<engine::Event<>> onLogoutCallback;
  // Home greets who has found their stories again.
  static inline engine::PerLaunch<bool> ShowWelcomeAfter{false};

  void OnGoogleLogin() { Login(Type::F_GOOGLE, "google"); }
  void OnAppleLogin() { Login(Type::F_APPLE, "apple"); }
  void OnFacebookLogin() { Login(Type::F_FACEBOOK, "facebook"); }
  void OnLogout();
  void OnDeleteAccountTap();
  // The account stays signed in when another provider leads there, too.
  void InitUnlink(Type type);

  // Somebody signed in when the game last ended, and was not asked yet which progress is theirs.
  static void Resume();
  static void TellFailure(Type type, const std::string& source);

 protected:
  void Disabled() override;

 private:
  void Login(Type type, const std::string& buttonName);
  void InitLogin(Type type);
  void OnLoginResult(Type type, SocialManager::SocialState state, SocialManager::SocialProcessResult result);
  static engine::Task LoginErrorPopup(Type type, std::string source);
  static void TryAgain(Type type, std::string source);

  void InitLogout(Type type);
  static void OnLogoutResult(Type type);
  void InitDeleteAccount(Type type);
  static engine::Task DeleteAccount(Type type);
  void OnUnlinkResult(Type type, SocialManager::SocialState state, SocialManager::SocialProcessResult result);

  std::string source;  // as events name the place of these buttons
  bool isLoginProcessRunning = false;
  static inline engine::PerLaunch<std::string> DeleteSource;
};

}  // namespace vym
