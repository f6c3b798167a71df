#pragma once

namespace engine {

class Layout {
 public:
  static void Update();
};

}  // namespace engine
