#pragma once

#include "engine/tree/Component.h"
#include "engine/tree/Ref.h"

namespace engine {
class Label;
}

namespace vym {

// What testers have on their screens: the console's button, the cheat panel, the frame rate. It exists only
// with the setting "developerTools"; without it no key, tap or file makes any of it.
class DeveloperTools {
 public:
  static void Begin();
};

// Counts the frames of a second. Hidden until somebody asks for it.
class FPSCounter : public engine::Component {
 public:
  static void Describe(engine::Description<FPSCounter, engine::Component>& it);
  static bool IsShown();
  static void Show(bool on);
  static int Rate(float unscaledSeconds);  // as shown: at most 99

 protected:
  void Started() override { Show(false); }
  void EachFrame() override;

 private:
  engine::Ref<engine::Label> fpsLabel;
};

}  // namespace vym
