#include "engine/widgets/Button.h"

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"

namespace engine {

void Button::Describe(Description<Button, Widget>& it) {
  it.Fields(FIELD(click), FIELD(gap)).Operations(OPERATION(Click));
}
REGISTER(Button);

void Button::Tapped(const Pointer&) {
  if (!IsUsable() || Clock::Real() < usedAt + gap) return;
  usedAt = Clock::Real();
  OnUsed->Raise(this);
  Click();
}

}  // namespace engine
