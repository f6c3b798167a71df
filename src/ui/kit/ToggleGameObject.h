#pragma once

#include "engine/tree/Node.h"

namespace engine {
class Toggle;
}

namespace vym {

// Shows something while a toggle is on.
class ToggleGameObject : public engine::Component {
 public:
  static void Describe(engine::Description<ToggleGameObject, engine::Component>& it);

  // Nobody is told of the change.
  void SetInfo(bool state);
  void SetState(bool state) { target->SetActive(state); }

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  engine::Ref<engine::Toggle> m_Toggle;
  engine::Ref<engine::Node> target;
};

}  // namespace vym
