#pragma once

#include "accounts/FirebasePlatform.h"

namespace vym {

class FirebaseFacebookPlatform : public FirebasePlatform {
 public:
  FirebaseFacebookPlatform() : FirebasePlatform(SocialManager::Type::F_FACEBOOK, "facebook.com") {}
  void Login() override;

 protected:
  void OnProviderAnswer(services::Outcome outcome, std::string token) override;
  std::string PictureAddress(const std::string& address) const override;
  void LeaveProvider() override;

 private:
  std::string accessToken;  // of this run's sign-in; the picture is shown only to who has it
};

}  // namespace vym
