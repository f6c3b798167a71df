#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/menus/MenuDialogEdit.h"

using namespace engine;

namespace vym {

// Gives the player so many seconds to answer.
class MenuTimer : public flow::Command {
 public:
  static void Describe(Description<MenuTimer, Command>& it) {
    it.Fields(FIELD(duration), FIELD(targetBlock));
  }

  void OnEnter() override {
    AnswerMenu* menu = AnswerMenu::Waiting();
    if (!menu) menu = MenuDialogEdit::ActiveMenuDialogEdit->Get();
    if (menu && targetBlock) menu->ShowTimer(duration, targetBlock);
    Continue();
  }

 private:
  float duration = 1;
  Ref<flow::Block> targetBlock;
};
REGISTER(MenuTimer);

}  // namespace vym
