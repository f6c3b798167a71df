#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "story/chats/TextDialog.h"
#include "story/menus/MenuDialogEdit.h"

using namespace engine;

namespace vym {

// Ends a conversation in messages: this one, or all on the canvas.
class ClearTextMessages : public flow::Command {
 public:
  static void Describe(Description<ClearTextMessages, Command>& it) { it.Fields(FIELD(textDialog)); }

  void OnEnter() override {
    Node* canvas = Scenes::FindNode("Canvas", Hidden::Too);
    std::vector<TextDialog*> dialogs;
    if (textDialog) {
      dialogs = {textDialog};
    } else if (canvas) {
      dialogs = canvas->AllBelow<TextDialog>(Hidden::Too);
    }
    for (TextDialog* dialog : dialogs) {
      dialog->ClearTextDialog();
      Destroy(dialog->node);
    }
    MenuDialogEdit::ActiveMenuDialogEdit->Forget();
    Continue();
  }

 private:
  Ref<TextDialog> textDialog;
};
REGISTER(ClearTextMessages);

}  // namespace vym
