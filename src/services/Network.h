#pragma once

#include "engine/PerLaunch.h"

namespace services {

// Whether the device has a way to the network.
class Network {
 public:
  static bool Reachable() { return reachable; }
  static void SetReachable(bool next) { reachable = next; }

 private:
  static inline engine::PerLaunch<bool> reachable{true};
};

}  // namespace services
