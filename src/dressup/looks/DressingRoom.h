#pragma once

namespace engine {
class Node;
}

namespace vym {

class Character;

// Shows somebody large above the tray from which they are dressed, whatever the shape of the screen.
class DressingRoom {
 public:
  static void Enter(Character* character, const engine::Node* tray, float seconds = 0.3f);
  // The stage is empty again; the story's next line brings in whoever it needs.
  static void Leave();
};

}  // namespace vym
