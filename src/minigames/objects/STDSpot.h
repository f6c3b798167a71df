#pragma once

#include "engine/picture/Image.h"

namespace vym {

// A place in a level's picture where something is to be found.
class STDSpot : public engine::Component {
 public:
  static void Describe(engine::Description<STDSpot, engine::Component>& it);

  enum class STATE { HIDDEN, HINT, FOUND };
  // How large the thing is; without it only its middle counts.
  void SetArea(engine::Vec2 size);
  void SetInfo(int id, STATE state);
  // With animation the ring is drawn before the player's eyes, and a hint begins to glow.
  void SetUI(STATE state, bool animate);
  STATE GetState() const { return currentState; }
  float DistanceTo(engine::Vec2 place) const;

  // For testers: its number, before it is found.
  void SetCheat(bool show);

 private:
  engine::Ref<engine::Image> HintUI, FoundUI;
  engine::Ref<engine::Node> Cheat, idText;
  engine::Vec2 area;
  STATE currentState = STATE::HIDDEN;
};

}  // namespace vym
