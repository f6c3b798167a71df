#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Keeps the button below it from standing out of the screen at one side.
class KeepInsideViewport : public engine::Component {
 public:
  enum class Side { Left, Right };
  static void Describe(engine::Description<KeepInsideViewport, engine::Component>& it);

 protected:
  void Enabled() override { Start(Adjust()); }

 private:
  engine::Task Adjust();

  int padding = 10;
  Side side = Side::Left;
};

}  // namespace vym
