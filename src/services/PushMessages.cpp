/*
 * Holds the two callbacks given to Listen, and a token in the preferences. Enable makes the token
 * once and tells it; Listen tells one that is already there.
 */
#include "services/PushMessages.h"

#include "engine/files/Preferences.h"
#include "services/Identifier.h"
#include "services/StandIn.h"

using namespace engine;

namespace services {

static constexpr const char* tokenKey = "push_token";

void PushMessages::Listen(ActionWith<std::string> token, ActionWith<PushMessage> message) {
  onToken = std::move(token);
  onMessage = std::move(message);
  // Comes last, so that both callbacks are in place when the token is told.
  if (Preferences::HasKey(tokenKey)) TellToken();
}

void PushMessages::Enable() {
  StandIn::Answer("push", [](Outcome outcome) {
    if (outcome != Outcome::Success) return;
    if (!Preferences::HasKey(tokenKey)) Preferences::SetString(tokenKey, NewIdentifier());
    TellToken();
  });
}

void PushMessages::TellToken() { (*onToken)(Preferences::GetString(tokenKey)); }

}  // namespace services
