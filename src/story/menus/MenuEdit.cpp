#include "story/menus/MenuEdit.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void MenuEdit::Describe(Description<MenuEdit, AnswerCommand>& it) {
  it.Fields(FIELD(setMenuDialog), FIELD(DressupEventIndex));
}
REGISTER(MenuEdit);

MenuChoice& MenuEdit::Menu() const {
  MenuChoice& choice = *MenuDialogEdit::ActiveMenuDialogEdit;
  if (setMenuDialog) choice.Set(setMenuDialog);
  return choice;
}

}  // namespace vym
