#include "accounts/FirebaseFacebookPlatform.h"

#include "services/Provider.h"

using namespace engine;
using services::Outcome;
using services::Provider;

namespace vym {

using enum SocialManager::SocialProcessResult;

static constexpr int longestLogin = 15;  // seconds

void FirebaseFacebookPlatform::Login() {
  if (IsLoggedIn()) return;
  if (!std::exchange(isProcessing, true)) Start(WatchLogin());
  Provider::LogIn(providerType, {this, &FirebaseFacebookPlatform::OnProviderAnswer});
}

Task FirebaseFacebookPlatform::WatchLogin() {
  for (int waited = 0; waited < longestLogin;) {
    co_await RealSeconds(1);
    if (!isProcessing) co_return;
    if (hasFocus) ++waited;
  }
  isProcessing = false;
  Fail(FAILED);
}

void FirebaseFacebookPlatform::OnProviderAnswer(Outcome outcome, std::string token) {
  isProcessing = false;
  if (outcome != Outcome::Success) return Fail(USER_CANCELLED);
  accessToken = token;
  SignIn(token);
}

void FirebaseFacebookPlatform::LeaveProvider() {
  accessToken.clear();
  Provider::LogOut(providerType);
}

static std::string AddQuery(const std::string& address, const std::string& query) {
  if (address.empty()) return address;
  return address + (address.find('?') == address.npos ? "?" : "&") + query;
}

std::string FirebaseFacebookPlatform::PictureAddress(const std::string& address) const {
  std::string picture = AddQuery(address, "width=320&height=320");
  return accessToken.empty() ? picture : AddQuery(picture, "access_token=" + accessToken);
}

}  // namespace vym
