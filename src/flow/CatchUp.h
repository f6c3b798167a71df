#pragma once

#include "engine/app/PerLaunch.h"

namespace flow {

// A story that is taken up again hurries through what was read before. Until it is where it was left, waits
// take no time and nothing sounds.
class CatchUp {
 public:
  static inline engine::PerLaunch<bool> isOn{false};
};

}  // namespace flow
