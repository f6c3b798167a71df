#pragma once

#include <optional>
#include <string>

#include "engine/files/Record.h"
#include "engine/text/DateTime.h"

namespace vym {

// A story that is free to play for a while, by the device's own clock.
struct LiveOpsData {
  int storyID = 0;
  std::string startTimeStamp, endTimeStamp;
  RECORD(storyID, startTimeStamp, endTimeStamp)

  std::optional<engine::DateTime> startDate() const { return engine::DateTime::ParseLocal(startTimeStamp); }
  std::optional<engine::DateTime> endDate() const { return engine::DateTime::ParseLocal(endTimeStamp); }
};

}  // namespace vym
