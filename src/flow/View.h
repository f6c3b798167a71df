#pragma once

#include "engine/tree/Component.h"

namespace flow {

// A framed part of the stage: the camera stands at its node and sees this much of it.
class View : public engine::Component {
 public:
  static void Describe(engine::Description<View, engine::Component>& it);

  float viewSize = 4;  // half the height
};

}  // namespace flow
