#include "engine/app/Log.h"

#include <deque>
#include <mutex>

#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include "engine/app/PerLaunch.h"

namespace engine {

namespace {
struct Kept {
  std::deque<Log::Line> lines;
  int counts[3] = {0, 0, 0};
};
std::mutex lock;
bool shown = true;
PerLaunch<Kept> kept;

spdlog::logger& Terminal() {
  static auto logger = [] {
    auto made =
        std::make_shared<spdlog::logger>("talevora", std::make_shared<spdlog::sinks::stderr_color_sink_mt>());
    made->set_pattern("%H:%M:%S.%e %^%l%$ %v");
    return made;
  }();
  return *logger;
}
}  // namespace

void Log::Write(Level level, std::string text) {
  std::lock_guard guard(lock);
  if (shown) {
    constexpr spdlog::level::level_enum levels[] = {spdlog::level::info, spdlog::level::warn,
                                                    spdlog::level::err};
    Terminal().log(levels[int(level)], text);
  }
  if (onError && level == Level::Error) onError(text);
  ++kept->counts[int(level)];
  kept->lines.push_back({level, std::move(text)});
  if (kept->lines.size() > 1000) kept->lines.pop_front();
}

std::vector<Log::Line> Log::Recent() {
  std::lock_guard guard(lock);
  return {kept->lines.begin(), kept->lines.end()};
}

int Log::Count(Level level) {
  std::lock_guard guard(lock);
  return kept->counts[int(level)];
}

void Log::ShowOnTerminal(bool show) { shown = show; }

}  // namespace engine
