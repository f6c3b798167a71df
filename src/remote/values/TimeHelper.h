#pragma once

#include "engine/text/DateTime.h"
#include "remote/values/ServerTimeManager.h"

namespace vym {

class TimeHelper {
 public:
  static int64_t GetCurrentEpochTime() { return engine::DateTime::UtcNow().ToUnix(); }
  static int64_t GetCurrentEpochTime(engine::DateTime now) { return now.ToUnix(); }
  // In UTC; without an argument, what the server's clock says.
  static engine::DateTime FromUnixTime(int64_t epoch) { return engine::DateTime::FromUnix(epoch); }
  static engine::DateTime FromUnixTime() { return FromUnixTime(ServerTimeManager::NOW()); }
};

}  // namespace vym
