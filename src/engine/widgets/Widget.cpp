#include "engine/widgets/Widget.h"

#include "engine/app/Clock.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"

namespace engine {

void Widget::Describe(Description<Widget, Component>& it) {
  it.Fields(FIELD(interactable), FIELD(selected), FIELD(deselected), FIELD(pressedScale),
            FIELD(disabledAlpha), FIELD(sound))
      .Operations(OPERATION(SetInteractable));
}
REGISTER(Widget);

void Widget::Created() {
  if (!interactable && disabledAlpha < 1) node->GetOrAdd<CanvasGroup>()->SetAlpha(disabledAlpha);
}

void Widget::SetInteractable(bool on) {
  if (interactable == on) return;
  interactable = on;
  if (disabledAlpha < 1) node->GetOrAdd<CanvasGroup>()->SetAlpha(on ? 1 : disabledAlpha);
}

bool Widget::IsUsable() const { return interactable && IsRunning() && CanvasGroup::IsInteractable(node); }

void Widget::Pressed(const Pointer&) {
  if (!IsUsable() || pressedScale == 1) return;
  givingWay.Stop();
  if (share == 1) restScale = shownScale = node->Scale();
  givingWay = Start(GiveWay(pressedScale));
}

void Widget::Released(const Pointer&) {
  givingWay.Stop();
  if (share != 1) givingWay = Start(GiveWay(1));
}

void Widget::Disabled() { ShowScale(1); }

Task Widget::GiveWay(float target) {
  const float wholeWay = 0.06f;  // seconds
  while (share != target) {
    float step = std::abs(1 - pressedScale) * Clock::UnscaledDelta() / wholeWay;
    if (!ShowScale(share + std::clamp(target - share, -step, step))) co_return;
    co_await NextFrame();
  }
}

// Leaves the scale alone once somebody else moves it.
bool Widget::ShowScale(float next) {
  if (share == 1 && next == 1) return true;
  bool mine = node->Scale() == shownScale;
  share = mine ? next : 1;
  if (!mine) return false;
  shownScale = restScale * share;
  node->SetScale(shownScale);
  return true;
}

}  // namespace engine
