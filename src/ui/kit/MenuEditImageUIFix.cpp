#include "engine/layout/LayoutGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"
#include "flow/Command.h"

using namespace engine;

namespace vym {

// Gives the buttons of a picture menu their size; in a story it goes on at once.
class MenuEditImageUIFix : public flow::Command {
 public:
  enum class SetType { Set, Reset };
  static void Describe(Description<MenuEditImageUIFix, flow::Command>& it) {
    it.Fields(FIELD(settype), FIELD(ButtonGroup)).Operations(OPERATION(setUIFix), OPERATION(resetUIFix));
  }
  void setUIFix() { Apply(0.73f, 80); }
  void resetUIFix() { Apply(0.9f, 150); }

 private:
  void Apply(float scale, float spacing) {
    if (!ButtonGroup) return;
    ButtonGroup->SetScale(scale);
    if (auto* group = ButtonGroup->Get<LayoutGroup>()) group->SetSpacing({0, spacing});
  }

  SetType settype = SetType::Set;
  Ref<Node> ButtonGroup;
};
REGISTER(MenuEditImageUIFix);

}  // namespace vym
