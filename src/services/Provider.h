#pragma once

#include <string>

#include "engine/tree/Action.h"
#include "services/StandIn.h"

namespace services {

// Others who can say who the player is: "google.com", "facebook.com". Here each knows one player, who agrees
// at once unless the setting of that name says otherwise.
class Provider {
 public:
  // The token proves to the publisher's accounts what the provider said.
  static void LogIn(const std::string& provider, engine::ActionWith<Outcome, std::string> done);
  static void LogOut(const std::string& provider);
  static bool IsLoggedIn(const std::string& provider);
};

}  // namespace services
