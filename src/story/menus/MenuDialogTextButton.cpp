#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"

using namespace engine;

namespace vym {

// A text beside an answer that gives it, too.
class MenuDialogTextButton : public Component {
 public:
  static void Describe(Description<MenuDialogTextButton, Component>& it) {
    it.Fields(FIELD(Panelbutton)).Operations(OPERATION(ButtonClicked));
  }
  void ButtonClicked() {
    if (Panelbutton) Panelbutton->click.Raise();
  }

 private:
  Ref<Button> Panelbutton;
};
REGISTER(MenuDialogTextButton);

}  // namespace vym
