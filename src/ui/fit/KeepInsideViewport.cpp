/*
 * Shifts its whole node sideways, once each time it is enabled, if the button below it sticks out
 * at the chosen side.
 */
#include "ui/fit/KeepInsideViewport.h"

#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"

using namespace engine;

namespace vym {

void KeepInsideViewport::Describe(Description<KeepInsideViewport, Component>& it) {
  it.Fields(FIELD(padding), FIELD(side));
}
REGISTER(KeepInsideViewport);

Task KeepInsideViewport::Adjust() {
  co_await EndOfFrame();
  auto* button = node->GetBelow<Button>();
  if (!button) co_return;
  Rect rect = button->node->WorldRect();
  float out = side == Side::Right ? Screen::Size().x - rect.Max().x : -rect.min.x;
  if (side == Side::Right ? out >= 0 : out <= 0) co_return;
  // 30 out with a padding of 10 gives -40 on the right and 40 on the left, so the button ends 10
  // inside the edge.
  float way = side == Side::Right ? out - float(padding) : out + float(padding);
  node->SetWorldPosition(node->WorldPosition() + Vec2{way, 0});
}

}  // namespace vym
