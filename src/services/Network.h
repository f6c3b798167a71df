#pragma once

#include "engine/app/Settings.h"
#include "services/StandIn.h"

namespace services {

// Whether the device has a way to the network.
class Network {
 public:
  static bool Reachable() { return StandIn::Now("network") == Outcome::Success; }
  static void SetReachable(bool next) { engine::Settings::Set("service.network", next ? "" : "fail"); }
};

}  // namespace services
