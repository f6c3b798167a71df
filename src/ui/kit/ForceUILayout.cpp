#include "engine/layout/Layout.h"
#include "engine/template/Describe.h"
#include "engine/tree/Task.h"

using namespace engine;

namespace vym {

// Is laid out anew when it appears, with all below it: at once, and while what fills it is still coming.
class ForceUILayout : public Component {
 public:
  static void Describe(Description<ForceUILayout, Component>& it) { it.Operations(OPERATION(ForceEnable)); }
  void ForceEnable() { Start(DelayedForceLayout()); }

 protected:
  void Enabled() override { ForceEnable(); }

 private:
  Task DelayedForceLayout() {
    Layout::Update(node);
    for (int frames : {1, 2}) {
      co_await Frames(frames);
      Layout::Update(node);
    }
  }
};
REGISTER(ForceUILayout);

// Once, a frame later.
class DelayedForeLayout : public Component {
 public:
  static void Describe(Description<DelayedForeLayout, Component>&) {}

 protected:
  void Enabled() override { Start(Refresh()); }

 private:
  Task Refresh() {
    co_await NextFrame();
    Layout::Update(node);
  }
};
REGISTER(DelayedForeLayout);

}  // namespace vym
