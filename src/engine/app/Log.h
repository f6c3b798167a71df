#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// One readable line for each thing worth knowing. Never hand it a secret or a whole save.
class Log {
 public:
  enum class Level { Info, Warning, Error };
  struct Line {
    Level level;
    std::string text;
  };

  template <class... Args>
  static void Info(fmt::format_string<Args...> text, Args&&... args) {
    Write(Level::Info, fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Warning(fmt::format_string<Args...> text, Args&&... args) {
    Write(Level::Warning, fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Error(fmt::format_string<Args...> text, Args&&... args) {
    Write(Level::Error, fmt::format(text, std::forward<Args>(args)...));
  }
  // From any thread.
  static void Write(Level level, std::string text);

  // The last 1,000 lines of this launch, for tests and the developer console.
  static std::vector<Line> Recent();
  // How many lines of this level the launch has written.
  static int Count(Level level);
  // Off in tests: lines are then only kept.
  static void ShowOnTerminal(bool show);
  // Called with each error, from the thread that writes it.
  static inline void (*onError)(const std::string& text) = nullptr;
};

}  // namespace engine
