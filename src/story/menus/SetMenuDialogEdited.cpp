#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "state/GameConstants.h"
#include "story/menus/MenuDialogEdit.h"

using namespace engine;

namespace vym {

// Chooses the menu that the next answers go to.
class SetMenuDialogEdited : public flow::Command {
 public:
  static void Describe(Description<SetMenuDialogEdited, Command>& it) { it.Fields(FIELD(menuDialog)); }

  void OnEnter() override {
    MenuChoice& choice = *MenuDialogEdit::ActiveMenuDialogEdit;
    if (!choice.IsMade() && GameConstants::IsChatStory()) {
      Node* panel = Scenes::FindPath("Canvas/Mobile/Panel", Hidden::Too);
      auto* menu = Template::Find("Story/ChatPhoneMenuDialogEdit").Instantiate<MenuDialogEdit>(panel);
      if (menu) menu->SetActive(false);
      if (menu) choice.Set(menu);
    } else if (menuDialog) {
      choice.Set(menuDialog);
    }
    Continue();
  }

 private:
  Ref<MenuDialogEdit> menuDialog;
};
REGISTER(SetMenuDialogEdited);

}  // namespace vym
