#pragma once

#include "engine/tree/Component.h"
#include "ui/fit/RectData.h"

namespace vym {

// Gives its node the placement for this screen; the one for notches is kept for screens that would need it.
class NotchDeviceUIFix : public engine::Component {
 public:
  static void Describe(engine::Description<NotchDeviceUIFix, engine::Component>& it);
  void SetLayOut();
  // For one that was added while the game runs.
  void ConfigureAndApply(const RectData& notchMode, const RectData& normalMode);

 protected:
  void Started() override { SetLayOut(); }

 private:
  RectData NotchMode, NormalMode;
};

}  // namespace vym
