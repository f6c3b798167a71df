#pragma once

#include <exception>
#include <string_view>

namespace engine {

// Where a failure of the game's code ends: it is logged, told to whoever collects crash reports, and the
// next step, task or handler goes on.
class Failure {
 public:
  // Runs a step; false when it failed.
  template <class F>
  static bool Guard(std::string_view where, F&& step) {
    try {
      step();
      return true;
    } catch (...) {
      Report(where, std::current_exception());
      return false;
    }
  }
  static void Report(std::string_view where, std::exception_ptr failure);
};

}  // namespace engine
