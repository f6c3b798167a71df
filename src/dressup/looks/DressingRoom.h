#pragma once

#include "engine/tree/Node.h"

namespace vym {

class Character;

// Shows somebody large above the tray from which they are dressed, whatever the shape of the screen.
class DressingRoom {
 public:
  // The whole dress, close enough to see hair and face, all that is drawn of them, or a last look that no
  // tray is below.
  enum class View { Dress, Head, Whole, Last };
  static void Enter(Character* character, const engine::Node* tray, View view, float seconds = 0.3f);
  // Once around: what it wears changes while it is seen from the side.
  static engine::Task TurnAround(engine::Ref<Character> character, engine::Action change);
  // The stage is empty again; the story's next line brings in whoever it needs.
  static void Leave();
};

}  // namespace vym
