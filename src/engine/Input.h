#pragma once

namespace engine {

class Input {
 public:
  static void Dispatch();
};

}  // namespace engine
