#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/files/Record.h"

namespace flow {

// What was said so far, for the player to read again; save points keep it.
class NarrativeLog {
 public:
  struct Line {
    std::string name, text;
    RECORD(name, text)
  };
  struct Lines {
    std::vector<Line> lines;
    std::map<std::string, int> times;  // by the line: how often those were said that vary
    RECORD(lines, times)
  };

  static void Add(std::string name, std::string text) {
    log->lines.push_back({std::move(name), std::move(text)});
  }
  // Counts a line that reads differently each time: 0 when it is said for the first time.
  static int Again(const std::string& line) { return log->times[line]++; }
  static void Clear() { log = Lines(); }
  static const std::vector<Line>& GetLines() { return log->lines; }
  static std::string ToJson() { return engine::WriteRecord(*log); }
  static void FromJson(const std::string& json) { log = engine::ParseRecord<Lines>(json).value_or(Lines()); }

 private:
  static inline engine::PerLaunch<Lines> log;
};

}  // namespace flow
