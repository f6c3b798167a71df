#include "ads/VymFirebaseMessaging.h"

#include "engine/template/Describe.h"
#include "services/Links.h"
#include "state/GameConstants.h"

using namespace engine;
using services::PushMessages;

namespace vym {

void VymFirebaseMessaging::Describe(Description<VymFirebaseMessaging, Component>&) {}
REGISTER(VymFirebaseMessaging);

void VymFirebaseMessaging::SetupMessaging() {
  PushMessages::Listen({this, &VymFirebaseMessaging::OnTokenReceived},
                       {this, &VymFirebaseMessaging::OnMessageReceived});
}

void VymFirebaseMessaging::OnMessageReceived(services::PushMessage message) {
  std::string link;
  for (const auto& [key, value] : message.data) {
    if (key == "open_url") link = value;
  }
  if (link.empty() || !message.opened || GameConstants::isPNSURLOpened) return;
  GameConstants::isPNSURLOpened = true;
  services::Links::Open(link);
}

}  // namespace vym
