#pragma once

#include "engine/Event.h"
#include "engine/PerLaunch.h"
#include "flow/Command.h"

namespace vym {

// Speaks one line on the stage.
class SayDialogEdit : public flow::Command {
 public:
  static void Describe(engine::Description<SayDialogEdit, flow::Command>& it);

  // The player goes on from a line: what was shown for it leaves.
  static inline engine::PerLaunch<engine::Event<>> onSayDialogContinue;
};

}  // namespace vym
