#pragma once

#include <cstdint>
#include <optional>

#include "engine/tree/Action.h"

namespace services {

// The publisher's own clock, in UTC milliseconds since 1970; none when it does not answer or says nonsense.
// The setting "timeService" has its address; without one the clock of this machine answers in its place.
class TimeService {
 public:
  using Answer = engine::ActionWith<std::optional<int64_t>>;
  static void Ask(Answer answer);
};

}  // namespace services
