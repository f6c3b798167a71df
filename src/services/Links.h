#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"

namespace services {

// Pages outside the game, for the device's browser.
class Links {
 public:
  // Only web addresses; false for others. On simulated time it is only noted.
  static bool Open(const std::string& address);
  static inline engine::PerLaunch<std::vector<std::string>> opened;
};

}  // namespace services
