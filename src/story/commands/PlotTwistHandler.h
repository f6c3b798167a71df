#pragma once

#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

// A message of the story at a turning point; its label takes its text from a key. It leaves when the player
// goes on from the next line.
class PlotTwistHandler : public engine::Component {
 public:
  static void Describe(engine::Description<PlotTwistHandler, engine::Component>& it);

  engine::Ref<engine::Label> plotTwistText;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void OnSayContinue();
};

}  // namespace vym
