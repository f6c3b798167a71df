#pragma once

#include <string>

#include "engine/tree/Action.h"

namespace services {

// The publisher's backend: whether this device can use it, and how it knows this installation.
class Backend {
 public:
  // "available", or what is wrong.
  static void CheckDependencies(engine::ActionWith<std::string> done);
  // The same for as long as the game is installed; empty when there is none.
  static void InstallationId(engine::ActionWith<std::string> done);
  // Proves that a request comes from this installation: never to be logged.
  static void InstallationToken(engine::ActionWith<std::string> done);
};

}  // namespace services
