#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"

namespace services {

// What went wrong in a player's hands, for the publisher: a list that can be read.
class CrashReports {
 public:
  // Every failure from now on, though it was caught and the game went on.
  static void Begin();
  static void SetUserId(const std::string& id) { userId = id; }

  static inline engine::PerLaunch<std::vector<std::string>> reports;  // the latest
  static inline engine::PerLaunch<std::string> userId;
};

}  // namespace services
