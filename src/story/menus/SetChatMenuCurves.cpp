#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

// Keeps the round corners of a chat bubble as it grows.
class SetChatMenuCurves : public Component {
 public:
  static void Describe(Description<SetChatMenuCurves, Component>& it) {}

 protected:
  void Enabled() override { Start(Fit()); }

 private:
  Task Fit() {
    co_await NextFrame();
    float height = node->Size().y;
    node->Need<Image>()->SetPixelsPerUnitMultiplier(height < 130 ? 1 : height < 200 ? 0.67f : 0.49f);
  }
};
REGISTER(SetChatMenuCurves);

}  // namespace vym
