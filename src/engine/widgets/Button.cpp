#include "engine/widgets/Button.h"

#include "engine/template/Describe.h"

namespace engine {

void Button::Describe(Description<Button, Widget>& it) {
  it.Fields(FIELD(click)).Operations(OPERATION(Click));
}
REGISTER(Button);

void Button::Tapped(const Pointer&) {
  if (!IsUsable()) return;
  OnUsed->Raise(this);
  Click();
}

}  // namespace engine
