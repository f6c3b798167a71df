/*
 * Signs in through Facebook on top of FirebasePlatform, and holds the provider's token from its
 * answer until the provider is left, for the player's picture.
 */
#include "accounts/FirebaseFacebookPlatform.h"

#include "services/Provider.h"

using namespace engine;
using services::Outcome;
using services::Provider;

namespace vym {

void FirebaseFacebookPlatform::Login() {
  if (!IsLoggedIn()) AskProvider();
}

// The token is stored first, since a success leads on to PictureAddress, which reads it. Every
// outcome but success is passed on as cancelled.
void FirebaseFacebookPlatform::OnProviderAnswer(Outcome outcome, std::string token) {
  accessToken = token;
  FirebasePlatform::OnProviderAnswer(outcome == Outcome::Success ? outcome : Outcome::Cancelled, token);
}

void FirebaseFacebookPlatform::LeaveProvider() {
  accessToken.clear();
  Provider::LogOut(providerType);
}

// An empty address stays empty. "p" becomes "p?width=320&height=320", and the token then follows
// with "&".
static std::string AddQuery(const std::string& address, const std::string& query) {
  if (address.empty()) return address;
  return address + (address.find('?') == address.npos ? "?" : "&") + query;
}

std::string FirebaseFacebookPlatform::PictureAddress(const std::string& address) const {
  std::string picture = AddQuery(address, "width=320&height=320");
  return accessToken.empty() ? picture : AddQuery(picture, "access_token=" + accessToken);
}

}  // namespace vym
