#pragma once

#include <string>

#include "engine/app/PerLaunch.h"

namespace services {

// The device's clipboard. On simulated time a text is only noted.
class Clipboard {
 public:
  static void Copy(const std::string& text);
  static inline engine::PerLaunch<std::string> copied;
};

}  // namespace services
