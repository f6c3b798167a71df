#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "state/GameConstants.h"
#include "state/StoryRules.h"
#include "story/chats/Phone.h"
#include "story/lines/SayDialog.h"

using namespace engine;

namespace vym {

// Chooses the box that the next lines are said in: one of the scene, or a new one on the scene's phone. In a
// chat it opens the conversation.
//   <SetSayDialog dialogPrefab="Story/PhoneMessages"/>
class SetSayDialog : public flow::Command {
 public:
  static void Describe(Description<SetSayDialog, Command>& it) {
    it.Fields(FIELD(sayDialog), FIELD(dialogPrefab));
  }

  void OnEnter() override {
    Ref<SayDialog>& active = *SayDialog::ActiveSayDialog;
    if (!active && GameConstants::IsChatStory()) {
      Node* panel = Scenes::FindPath("Canvas/Mobile/Panel", Hidden::Too);
      active = Template::Find("Story/TextDialogChat").Instantiate<SayDialog>(panel);
      return Continue();
    }
    if (!sayDialog && dialogPrefab) {
      sayDialog = dialogPrefab.Instantiate<SayDialog>(Phone::Panel());
      if (sayDialog && Has(StoryRule::PhoneKnowsTablets)) sayDialog->node->SetSizeDelta({600, 970});
    }
    if (sayDialog) active = sayDialog;
    Continue();
  }

 private:
  Ref<SayDialog> sayDialog;
  Template dialogPrefab;
};
REGISTER(SetSayDialog);

}  // namespace vym
