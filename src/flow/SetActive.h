#pragma once

#include "flow/Command.h"

namespace flow {

// Shows or hides something of the scene. The game registers a class of its own under this name.
class SetActive : public Command {
 public:
  static void Describe(engine::Description<SetActive, Command>& it);
  void OnEnter() override;
  std::string GetSummary() const override;

  engine::Ref<engine::Node> target;
  bool active = true;
};

}  // namespace flow
