#include "services/Backend.h"

#include "engine/files/Preferences.h"
#include "services/Identifier.h"
#include "services/Network.h"

using namespace engine;

namespace services {

static constexpr const char* installationKey = "installation_id";

void Backend::CheckDependencies(ActionWith<std::string> done) {
  StandIn::Answer("backend", [done](Outcome outcome) {
    done(outcome == Outcome::Success ? "available" : "unavailable");
  });
}

void Backend::InstallationId(ActionWith<std::string> done) {
  StandIn::Answer("backend", [done](Outcome outcome) {
    if (outcome != Outcome::Success) return done("");
    // Made at the first good answer only; later calls find the key and give the same id.
    if (!Preferences::HasKey(installationKey)) Preferences::SetString(installationKey, NewIdentifier());
    done(Preferences::GetString(installationKey));
  });
}

void Backend::InstallationToken(ActionWith<std::string> done) {
  StandIn::Answer("backend", [done](Outcome outcome) {
    // Unlike the id, a token also needs the network.
    done(outcome == Outcome::Success && Network::Reachable() ? NewIdentifier() : "");
  });
}

}  // namespace services
