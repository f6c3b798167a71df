#pragma once

namespace engine {

class Drawing {
 public:
  static void Draw();
};

}  // namespace engine
