/*
 * Collects events in a list in memory and, when a setting names a file, appends each to it as a
 * line of JSON.
 */
#include "services/Analytics.h"

#include <filesystem>
#include <fstream>

#include "engine/app/App.h"
#include "engine/app/Settings.h"
#include "engine/files/Record.h"

using namespace engine;

namespace services {

// Some events name a parameter twice, so that they are a list.
std::string Analytics::ToLine(const AnalyticsEvent& event) {
  Json parameters = Json::array();
  for (const auto& [name, value] : event.parameters) {
    // Each parameter becomes a pair, and its value keeps its own JSON type: a "level" of 3 and one
    // of 4 give [["level",3],["level",4]].
    parameters.push_back({name, std::visit([](const auto& known) { return Json(known); }, value)});
  }
  Json line{{"event", event.name}, {"parameters", std::move(parameters)}};
  // Without "replace", text that isn't valid UTF-8 would throw here.
  return line.dump(-1, ' ', false, Json::error_handler_t::replace);
}

void Analytics::LogEvent(AnalyticsEvent event) {
  std::string file = Settings::Text("analyticsFile");
  if (!file.empty()) {
    std::ofstream(std::filesystem::path(App::DataFolder()) / file, std::ios::app) << ToLine(event) << '\n';
  }
  // This moves the event away, so its line has to be written before.
  events->push_back(std::move(event));
}

}  // namespace services
