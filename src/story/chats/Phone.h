#pragma once

namespace engine {
class Node;
}

namespace vym {

// The phone on the canvas of a story's scene.
class Phone {
 public:
  static engine::Node* InScene();  // null when it has none
  // What stands on its screen.
  static engine::Node* Panel();
};

}  // namespace vym
