#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "services/PushMessages.h"

namespace vym {

// Notifications that lead back into the game. A link in one opens when the player taps it, the first of each
// run only.
class VymFirebaseMessaging : public engine::Component {
 public:
  static void Describe(engine::Description<VymFirebaseMessaging, engine::Component>& it);
  static VymFirebaseMessaging* Instance() { return *instance; }

  void SetupMessaging();
  // Asks the player for the permission.
  void EnableMessaging() { services::PushMessages::Enable(); }
  // Empty until the service has given one; only for the clipboard.
  static const std::string& GetToken() { return *token; }

 protected:
  void Created() override { instance = this; }

 private:
  void OnTokenReceived(std::string received) { token = received; }
  void OnMessageReceived(services::PushMessage message);

  static inline engine::PerLaunch<engine::Ref<VymFirebaseMessaging>> instance;
  static inline engine::PerLaunch<std::string> token;
};

}  // namespace vym
