#pragma once

#include "engine/app/PerLaunch.h"

namespace vym {

// Whether people talk on the phone: they then hold one, and stand elsewhere.
class ShowPhoneConvSetup {
 public:
  static inline engine::PerLaunch<bool> setPhoneConv{false};
};

}  // namespace vym
