#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Toggle.h"

using namespace engine;

namespace vym {

// Shows something while a toggle is on.
class ToggleGameObject : public Component {
 public:
  static void Describe(Description<ToggleGameObject, Component>& it) {
    it.Fields(FIELD(m_Toggle), FIELD(target)).Operations(OPERATION(SetInfo), OPERATION(SetState));
  }
  void SetInfo(bool state) {
    m_Toggle->SetSilently(state);
    SetState(state);
  }
  void SetState(bool state) { target->SetActive(state); }

 protected:
  void Enabled() override { m_Toggle->changed.AddOnce({this, &ToggleGameObject::SetState}); }
  void Disabled() override { m_Toggle->changed.Remove({this, &ToggleGameObject::SetState}); }

 private:
  Ref<Toggle> m_Toggle;
  Ref<Node> target;
};
REGISTER(ToggleGameObject);

}  // namespace vym
