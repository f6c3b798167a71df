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
    Ref<MenuDialogEdit>& active = *MenuDialogEdit::ActiveMenuDialogEdit;
    auto story = GameConstants::GetCurrentStoryConfig();
    if (!active && story && story->IsChatStory()) {
      Node* panel = Scenes::FindPath("Canvas/Mobile/Panel", Hidden::Too);
      active = Template::Find("Story/ChatPhoneMenuDialogEdit").Instantiate<MenuDialogEdit>(panel);
    } else if (menuDialog) {
      MenuDialogEdit::Choose(menuDialog);
    }
    Continue();
  }

 private:
  Ref<MenuDialogEdit> menuDialog;
};
REGISTER(SetMenuDialogEdited);

}  // namespace vym
