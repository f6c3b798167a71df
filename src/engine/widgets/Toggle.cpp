/*
 * Holds an on/off state and shows it by two marks. Switching on also switches off the others of
 * its group.
 */
#include "engine/widgets/Toggle.h"

#include "engine/template/Describe.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

void Toggle::Describe(Description<Toggle, Widget>& it) {
  it.Fields(FIELD(on), FIELD(changed), FIELD(mark), FIELD(offMark))
      .Operations(OPERATION(SetOn), OPERATION(SetSilently));
}
REGISTER(Toggle);

void Toggle::Created() {
  Widget::Created();
  Show();
}

void Toggle::SetOn(bool next) {
  if (on == next) return;
  SetSilently(next);
  changed.Raise(next);
}

void Toggle::SetSilently(bool next) {
  on = next;
  // The state is set before the group is asked. The others go off through SetOn, so they raise
  // their events even here, and before this one's own.
  Show();
  if (!on) return;
  if (auto* group = node->GetAbove<ToggleGroup>()) group->SwitchOffOthers(this);
}

void Toggle::Tapped(const Pointer&) {
  auto* group = node->GetAbove<ToggleGroup>();
  // In a group that needs one chosen, tapping that one does nothing.
  if (!IsUsable() || (on && group && !group->allowsNone)) return;
  OnUsed->Raise(this);
  SetOn(!on);
}

void Toggle::Show() {
  if (mark) mark->SetActive(on);
  if (offMark) offMark->SetActive(!on);
}

}  // namespace engine
