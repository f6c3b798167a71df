/*
 * Switches a panel on and off, at once or after a delay. Initialize brings it to its first state;
 * Enable and Disable then prepare, move and complete it, with hooks for derived panels before and
 * after. inTransition is true from the start of a change to its completion, and active changes
 * only at the end.
 */
#include "ui/popups/PanelBase.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void PanelBase::Describe(Description<PanelBase, Component>& it) {
  it.Fields(FIELD(trans), FIELD(autoEnable), FIELD(posOn), FIELD(posOff), FIELD(delayOn), FIELD(delayOff));
}
REGISTER(PanelBase);

void PanelBase::Initialize(bool instant) {
  if (instant) {
    RunInitialize();
  } else {
    Start(DelayedInitialize());
  }
}

Task PanelBase::DelayedInitialize() {
  co_await NextFrame();
  RunInitialize();
}

void PanelBase::RunInitialize() {
  InitializePanel();
  if (autoEnable) {
    Enable(false);
  } else {
    // Instant, so delayOff plays no part in the first state.
    Disable(true);
  }
  init = true;
}

void PanelBase::Enable(bool instant) {
  node->SetActive(true);
  inTransition = true;
  PrepareEnablePanel(instant);
  bool delayed = !instant && delayOn > 0;
  // Drops a delay still waiting, which would otherwise complete the opposite change later.
  if (trans == PanelTransition::DELAY) StopTasks();
  // Leaves the position alone and inTransition true until CompleteEnable is called.
  if (delayed && (trans == PanelTransition::TWEEN || trans == PanelTransition::ALPHA)) return;
  if (trans != PanelTransition::ALPHA) node->SetLocalPosition(posOn);
  if (delayed && trans == PanelTransition::DELAY) {
    Start(DelayedEnable());
  } else {
    CompleteEnable();
  }
}

Task PanelBase::DelayedEnable() {
  co_await Seconds(delayOn);
  CompleteEnable();
}

void PanelBase::Disable(bool instant) {
  inTransition = true;
  PrepareDisablePanel(instant);
  bool delayed = !instant && delayOff > 0;
  if (trans == PanelTransition::DELAY) StopTasks();
  if (delayed && (trans == PanelTransition::TWEEN || trans == PanelTransition::ALPHA)) return;
  // A panel still waiting in DelayedEnable is not active yet and so goes at once, whatever
  // delayOff says.
  if (delayed && trans == PanelTransition::DELAY && active) {
    Start(DelayedDisable());
    return;
  }
  if (trans != PanelTransition::ALPHA) node->SetLocalPosition(posOff);
  CompleteDisable();
}

Task PanelBase::DelayedDisable() {
  co_await Seconds(delayOff);
  node->SetLocalPosition(posOff);
  CompleteDisable();
}

void PanelBase::CompleteEnable() {
  inTransition = false;
  CompleteEnablePanel();
  // Set after the hook, which therefore still sees the old value.
  active = true;
}

void PanelBase::CompleteDisable() {
  inTransition = false;
  CompleteDisablePanel();
  active = false;
  node->SetActive(false);
}

void PanelBase::DestroyPanel() { Destroy(node); }

}  // namespace vym
