#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// A message of the story at a turning point; its label takes its text from a key.
class PlotTwistHandler : public engine::Component {
 public:
  static void Describe(engine::Description<PlotTwistHandler, engine::Component>& it);

  engine::Ref<engine::Label> plotTwistText;
};

}  // namespace vym
