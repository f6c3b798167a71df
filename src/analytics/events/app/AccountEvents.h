#pragma once

#include <string>

namespace vym {

// Signing in and out, the choice between two progresses, the question for a rating. "action" is "shown" or
// "tap", then with the button's name.
class AccountEvents {
 public:
  // The platform that the player is signed in with; empty when they are not.
  static std::string PlatformName();

  static void DisplaySignInEvents(const std::string& action, const std::string& source,
                                  const std::string& button = "");
  static void LoginProcessEvents(const std::string& action, const std::string& source,
                                 const std::string& platform);
  static void CloudProcessEvents(const std::string& action, const std::string& source,
                                 const std::string& platform, const std::string& user_type);
  static void ProgressFoundEvents(const std::string& action, const std::string& source,
                                  const std::string& button_name = "");
  static void WelcomePopupEvents(const std::string& action, const std::string& source,
                                 const std::string& platform, const std::string& button_name = "");
  static void SignInErrorEvents(const std::string& action, const std::string& source,
                                const std::string& platform, const std::string& button_name = "");
  static void SignoutPopupEvents(const std::string& action, const std::string& source,
                                 const std::string& platform, const std::string& button_name = "");
  static void DeleteAccountEvents(const std::string& source, const std::string& action,
                                  const std::string& button_name = "");
  static void RateusEvent(const std::string& action, const std::string& button, const std::string& source,
                          int count);
};

}  // namespace vym
