#pragma once

#include <optional>
#include <string>

#include "engine/text/DateTime.h"

namespace vym {

// Dates that this device keeps, as milliseconds since 1970.
class DateTimeUtil {
 public:
  static constexpr engine::DateTime MinUtc() { return engine::DateTime::FromUnix(0); }  // stands for no date
  static void SaveDate(const std::string& key, engine::DateTime dateTime);
  static engine::DateTime GetDate(const std::string& saveKey);
  // In seconds; the lowest number there is when no date was kept.
  static double GetTimeSpan(const std::string& saveKey, engine::DateTime timeNow);
  static engine::DateTime GetDateFromMilliSeconds(int64_t milliseconds) {
    return engine::DateTime::FromUnix(milliseconds);
  }

  // Asks a time server and waits up to 3 seconds: never on the
  // main thread. None when it does not answer or says nonsense.
  static std::optional<engine::DateTime> GetNetworkTime(const std::string& host,
                                                        const std::string& port = "123");
};

}  // namespace vym
