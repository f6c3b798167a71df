#pragma once

#include "engine/motion/Tween.h"
#include "engine/picture/Geometry.h"
#include "engine/tree/Component.h"

namespace vym {

// Brings a character to another place of the stage, and to another size.
class MoveScale : public engine::Component {
 public:
  static void Describe(engine::Description<MoveScale, engine::Component>& it);

  void startCharacterTween(engine::Vec2 position, engine::Vec2 scale) {
    characterTweenOverTime(position, scale, 0.2f);
  }
  // Without time it is there at once, whatever was under way.
  void characterTweenOverTime(engine::Vec2 position, engine::Vec2 scale, float time);

 private:
  engine::Tween moving, scaling;
};

}  // namespace vym
