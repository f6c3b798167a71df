#pragma once

#include "accounts/FirebasePlatform.h"

namespace vym {

// A sign-in that is left open ends by itself: after a time during which the game was in front.
class FirebaseFacebookPlatform : public FirebasePlatform {
 public:
  FirebaseFacebookPlatform() : FirebasePlatform(SocialManager::Type::F_FACEBOOK, "facebook.com") {}
  void Login() override;

 protected:
  void FocusChanged(bool focused) override { hasFocus = focused; }
  std::string PictureAddress(const std::string& address) const override;
  void LeaveProvider() override;

 private:
  engine::Task WatchLogin();
  void OnProviderAnswer(services::Outcome outcome, std::string token);

  bool isProcessing = false, hasFocus = true;
  std::string accessToken;  // of this run's sign-in; the picture is shown only to who has it
};

}  // namespace vym
