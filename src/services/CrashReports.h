#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"

namespace services {

// What went wrong in a player's hands, for the publisher: a list that can be read.
class CrashReports {
 public:
  // Every failure from now on, though it was caught and the game went on.
  static void Begin();
  static void SetUserId(const std::string& id) { userId = id; }
  // Stands in every report from now on: the story that is open.
  static void SetKey(const std::string& key, const std::string& value) { (*keys)[key] = value; }
  // What happened shortly before: the latest few stand in a report too.
  static void Note(const std::string& what);

  static inline engine::PerLaunch<std::vector<std::string>> reports;  // the latest
  static inline engine::PerLaunch<std::string> userId;
  static inline engine::PerLaunch<std::map<std::string, std::string>> keys;
  static inline engine::PerLaunch<std::vector<std::string>> notes;
};

}  // namespace services
