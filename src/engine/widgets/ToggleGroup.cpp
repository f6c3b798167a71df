/*
 * Keeps at most one of its toggles on; it stores no list or choice but searches the tree each
 * time.
 */
#include "engine/widgets/ToggleGroup.h"

#include "engine/template/Describe.h"
#include "engine/widgets/Toggle.h"

namespace engine {

void ToggleGroup::Describe(Description<ToggleGroup, Component>& it) {
  it.Fields(FIELD(allowsNone)).Operations(OPERATION(SwitchAllOff));
}
REGISTER(ToggleGroup);

std::vector<Toggle*> ToggleGroup::Toggles() const {
  auto toggles = node->AllBelow<Toggle>(Hidden::Too);
  std::erase_if(toggles, [this](Toggle* toggle) {
    // Leaves out those that are going away and those that answer to another group further down.
    return toggle->IsDying() || toggle->node->GetAbove<ToggleGroup>() != this;
  });
  return toggles;
}

Toggle* ToggleGroup::Chosen() const {
  for (Toggle* toggle : Toggles()) {
    if (toggle->IsOn()) return toggle;
  }
  return nullptr;
}

void ToggleGroup::SwitchAllOff() { SwitchOffOthers(nullptr); }

void ToggleGroup::SwitchOffOthers(Toggle* chosen) {
  std::vector<Ref<Toggle>> others;  // their handlers may remove some
  for (Toggle* toggle : Toggles()) {
    if (toggle != chosen) others.push_back(toggle);
  }
  for (const Ref<Toggle>& toggle : others) {
    // SetOn raises nothing for those already off, so only a toggle that was on tells of it. With
    // no chosen one, all go off.
    if (toggle) toggle->SetOn(false);
  }
}

}  // namespace engine
