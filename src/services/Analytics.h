#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "engine/app/PerLaunch.h"

namespace services {

struct AnalyticsParameter {
  std::string name;
  std::variant<std::string, int64_t, double> value;
  bool operator==(const AnalyticsParameter&) const = default;
};

struct AnalyticsEvent {
  std::string name;
  std::vector<AnalyticsParameter> parameters;
};

// Where events go: a list that can be read. With the setting "analyticsFile" each is also a line of JSON in
// that file of the data folder.
class Analytics {
 public:
  static void LogEvent(AnalyticsEvent event);
  static std::string ToLine(const AnalyticsEvent& event);
  static void SetUserId(const std::string& id) { userId = id; }
  static void SetUserProperty(const std::string& name, const std::string& value) {
    userProperties->emplace_back(name, value);
  }

  static inline engine::PerLaunch<std::string> userId;
  static inline engine::PerLaunch<std::vector<AnalyticsEvent>> events;
  static inline engine::PerLaunch<std::vector<std::pair<std::string, std::string>>> userProperties;
};

}  // namespace services
