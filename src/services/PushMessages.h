#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Action.h"

namespace services {

struct PushMessage {
  std::vector<std::pair<std::string, std::string>> data;
  bool opened = false;  // the player tapped its notification
};

// Notifications from the publisher. Here nobody sends any: Deliver() stands in for the publisher.
class PushMessages {
 public:
  // The token is this installation's address, once messages are enabled: never to be logged.
  static void Listen(engine::ActionWith<std::string> onToken, engine::ActionWith<PushMessage> onMessage);
  // Asks the player, who agrees unless the setting "service.push" says otherwise. It stays so over launches.
  static void Enable();
  static void Deliver(PushMessage message) { (*onMessage)(std::move(message)); }

 private:
  static void TellToken();
  static inline engine::PerLaunch<engine::ActionWith<std::string>> onToken;
  static inline engine::PerLaunch<engine::ActionWith<PushMessage>> onMessage;
};

}  // namespace services
