/*
 * Ties the active state of a node to a toggle, listening only while the component is enabled.
 */
#include "ui/kit/ToggleGameObject.h"

#include "engine/template/Describe.h"
#include "engine/widgets/Toggle.h"

using namespace engine;

namespace vym {

void ToggleGameObject::Describe(Description<ToggleGameObject, Component>& it) {
  it.Fields(FIELD(m_Toggle), FIELD(target)).Operations(OPERATION(SetInfo), OPERATION(SetState));
}
REGISTER(ToggleGameObject);

void ToggleGameObject::SetInfo(bool state) {
  // The silent set does not raise changed, so SetState has to be called by hand.
  m_Toggle->SetSilently(state);
  SetState(state);
}

void ToggleGameObject::Enabled() { m_Toggle->changed.AddOnce({this, &ToggleGameObject::SetState}); }
// Takes the same pair of object and method that Enabled added.
void ToggleGameObject::Disabled() { m_Toggle->changed.Remove({this, &ToggleGameObject::SetState}); }

}  // namespace vym
