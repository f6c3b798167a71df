#pragma once

#include <functional>

namespace engine {

// Work that would hold up a frame: reading pictures and bundles, writing a save.
class Background {
 public:
  // The work runs on another thread and touches nothing of the game; then the answer runs on the main one, at
  // the start of a frame. A failure is logged, and the answer still runs.
  static void Run(std::function<void()> work, std::function<void()> answer = {});
  // Waits for all of it. On simulated time each frame does, so that tests do not depend on the machine.
  static void Settle();
};

}  // namespace engine
