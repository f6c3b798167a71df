#pragma once

namespace engine {

class Tween {
 public:
  static void Advance();
};

}  // namespace engine
