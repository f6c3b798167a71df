#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"

using namespace engine;

namespace vym {

// Keeps the button below it from standing out of the screen at one side.
class KeepInsideViewport : public Component {
 public:
  enum class Side { Left, Right };
  static void Describe(Description<KeepInsideViewport, Component>& it) {
    it.Fields(FIELD(padding), FIELD(side));
  }

 protected:
  void Enabled() override { Start(Adjust()); }

 private:
  Task Adjust() {
    co_await EndOfFrame();
    auto* button = node->GetBelow<Button>();
    if (!button) co_return;
    Rect rect = button->node->WorldRect();
    float out = side == Side::Right ? Screen::Size().x - rect.Max().x : -rect.min.x;
    if (side == Side::Right ? out >= 0 : out <= 0) co_return;
    float way = side == Side::Right ? out - float(padding) : out + float(padding);
    node->SetWorldPosition(node->WorldPosition() + Vec2{way, 0});
  }

  int padding = 10;
  Side side = Side::Left;
};
REGISTER(KeepInsideViewport);

}  // namespace vym
