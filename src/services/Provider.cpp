#include "services/Provider.h"

#include "engine/files/Preferences.h"
#include "services/Identifier.h"
#include "services/Network.h"

using namespace engine;

namespace services {

static std::string KeyOf(const std::string& provider) { return "provider_" + provider; }

void Provider::LogIn(const std::string& provider, ActionWith<Outcome, std::string> done) {
  StandIn::Answer(provider, [provider, done](Outcome outcome) {
    if (outcome == Outcome::Success && !Network::Reachable()) outcome = Outcome::Failed;
    bool isLoggedIn = outcome == Outcome::Success;
    // Only the key's presence counts, not the number. A login that fails leaves an earlier one as
    // it was.
    if (isLoggedIn) Preferences::SetInt(KeyOf(provider), 1);
    // A new token each time, and empty unless the outcome is Success.
    done(outcome, isLoggedIn ? NewIdentifier() : "");
  });
}

void Provider::LogOut(const std::string& provider) { Preferences::DeleteKey(KeyOf(provider)); }

bool Provider::IsLoggedIn(const std::string& provider) { return Preferences::HasKey(KeyOf(provider)); }

}  // namespace services
