#pragma once

#include <string>

#include "engine/files/Resources.h"

namespace vym {

// Which build of a version this is: testers name it when they tell of a fault. Whoever makes one counts on.
struct BuildData {
  std::string buildcode;
  RECORD(buildcode)

  static std::string GetBuildCode() {
    return engine::Resources::Shipped<BuildData>("ScriptableObjects/BuildData").buildcode;
  }
};

}  // namespace vym
