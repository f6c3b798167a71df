#pragma once

#include "engine/app/Contains.h"
#include "services/Analytics.h"

// How often an event was sent, and how often it said this.
inline int Told(const std::string& event) {
  return int(std::ranges::count(*services::Analytics::events, event, &services::AnalyticsEvent::name));
}
inline int Told(const std::string& event, const services::AnalyticsParameter& said) {
  return int(std::ranges::count_if(*services::Analytics::events, [&](const services::AnalyticsEvent& told) {
    return told.name == event && engine::Contains(told.parameters, said);
  }));
}
// The last one of this name as a line of text.
inline std::string LastTold(const std::string& event) {
  std::string line;
  for (const services::AnalyticsEvent& told : *services::Analytics::events) {
    if (told.name == event) line = services::Analytics::ToLine(told);
  }
  return line;
}
