/*
 * Shows on its node whether a widget can be used and whether it is pressed. Pressed either lowers
 * the picture and children at once, when there is a lip, or starts a task that shrinks the node
 * over some frames. Released and Disabled undo both. Each undoing first compares the node with
 * what was last set here, so changes made by others in the meantime stay.
 */
#include "engine/widgets/Widget.h"

#include "engine/app/Clock.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

namespace engine {

void Widget::Describe(Description<Widget, Component>& it) {
  it.Fields(FIELD(interactable), FIELD(selected), FIELD(deselected), FIELD(pressedScale), FIELD(lip),
            FIELD(disabledAlpha), FIELD(disabledGrey), FIELD(sound))
      .Operations(OPERATION(SetInteractable));
}
REGISTER(Widget);

void Widget::Created() {
  if (!interactable) ShowUsable();
}

void Widget::ShowUsable() {
  if (disabledAlpha < 1) node->GetOrAdd<CanvasGroup>()->SetAlpha(interactable ? 1 : disabledAlpha);
  auto* image = disabledGrey > 0 ? node->Get<Image>() : nullptr;
  if (image) image->SetGrey(interactable ? 0 : disabledGrey);
}

void Widget::SetInteractable(bool on) {
  if (interactable == on) return;
  interactable = on;
  ShowUsable();
}

bool Widget::IsUsable() const { return interactable && IsRunning() && CanvasGroup::IsInteractable(node); }

void Widget::Pressed(const Pointer&) {
  if (!IsUsable()) return;
  if (lip > 0) return LieDown();
  if (pressedScale == 1) return;
  givingWay.Stop();
  // Only at full size is the scale taken as the rest scale. A press while it still grows back
  // would otherwise take a shrunken scale for it, and the widget would get smaller with each quick
  // tap.
  if (share == 1) restScale = shownScale = node->Scale();
  givingWay = Start(GiveWay(pressedScale));
}

void Widget::Released(const Pointer&) {
  StandUp();
  givingWay.Stop();
  if (share != 1) givingWay = Start(GiveWay(1));
}

void Widget::Disabled() {
  StandUp();
  // Back to full size in one step, without a task that would need further frames.
  ShowScale(1);
}

void Widget::LieDown() {
  // A second press without a release must not lower the children twice.
  StandUp();
  if (auto* image = node->Get<Image>()) {
    raised = image->GetSprite();
    lying = raised.Beside("Pressed");
    if (lying) image->SetSprite(lying);
  }
  for (Node* child : node->Children()) {
    child->SetAnchoredPosition(child->AnchoredPosition() - Vec2{0, lip});
    // The place is read back after it is set, so that StandUp compares with what the node really
    // holds.
    lowered.push_back({child, child->AnchoredPosition()});
  }
}

void Widget::StandUp() {
  auto* image = node->Get<Image>();
  if (image && lying && image->GetSprite() == lying) image->SetSprite(raised);
  raised = lying = {};
  // The list is emptied here, so a second call raises nothing again.
  for (const Lowered& item : std::exchange(lowered, {})) {
    if (item.child && item.child->AnchoredPosition() == item.at) {
      item.child->SetAnchoredPosition(item.at + Vec2{0, lip});
    }
  }
}

Task Widget::GiveWay(float target) {
  const float wholeWay = 0.06f;  // seconds
  while (share != target) {
    // The whole way takes 0.06 seconds whatever the pressed scale: with 0.95 and frames of 0.02
    // seconds a step is 0.05 * 0.02 / 0.06, about 0.017, so three frames.
    float step = std::abs(1 - pressedScale) * Clock::UnscaledDelta() / wholeWay;
    if (!ShowScale(share + std::clamp(target - share, -step, step))) co_return;
    co_await NextFrame();
  }
}

// Leaves the scale alone once somebody else moves it.
bool Widget::ShowScale(float next) {
  if (share == 1 && next == 1) return true;
  bool mine = node->Scale() == shownScale;
  // Once the scale is somebody else's, the share returns to 1, and the next press takes the new
  // scale as its rest.
  share = mine ? next : 1;
  if (!mine) return false;
  shownScale = restScale * share;
  node->SetScale(shownScale);
  return true;
}

}  // namespace engine
