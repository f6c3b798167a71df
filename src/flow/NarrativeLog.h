#pragma once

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
    RECORD(lines)
  };

  static void Add(std::string name, std::string text) {
    log->lines.push_back({std::move(name), std::move(text)});
  }
  static void Clear() { log->lines.clear(); }
  static const std::vector<Line>& GetLines() { return log->lines; }
  static std::string ToJson() { return engine::WriteRecord(*log); }
  static void FromJson(const std::string& json) { log = engine::ParseRecord<Lines>(json).value_or(Lines()); }

 private:
  static inline engine::PerLaunch<Lines> log;
};

}  // namespace flow
