#pragma once

#include <string>

#include "engine/app/PerLaunch.h"

namespace vym {

// The store.
class StoreScript {
 public:
  // Which offer a purchase came from, for analytics.
  static inline engine::PerLaunch<std::string> Local_Iap_Source;
};

}  // namespace vym
