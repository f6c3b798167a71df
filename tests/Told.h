#pragma once

#include "engine/app/Contains.h"
#include "services/Analytics.h"

// How often an event was sent that says this.
inline int Told(const std::string& event, const services::AnalyticsParameter& said) {
  return int(std::ranges::count_if(*services::Analytics::events, [&](const services::AnalyticsEvent& told) {
    return told.name == event && engine::Contains(told.parameters, said);
  }));
}
