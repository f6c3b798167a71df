/*
 * Ties a tester's buttons to the SaveScript of the story being read. Five operations go through
 * Do, which first has the stage finish through SetAll and then calls the chosen SaveScript method.
 * Every frame the buttons are switched on or off by what SaveScript and SaveManager hold at that
 * moment.
 */
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "story/saves/SaveManager.h"
#include "story/saves/SaveScript.h"
#include "story/stage/CharacterManagement.h"

using namespace engine;

namespace vym {

// The save points of the story that is being read, for testers: back, forward again, to the file and from it.
class SaveMenu : public Component {
 public:
  static void Describe(Description<SaveMenu, Component>& it) {
    it.Fields(FIELD(saveButton), FIELD(loadButton), FIELD(rewindButton), FIELD(forwardButton),
              FIELD(restartButton))
        .Operations(OPERATION(Save), OPERATION(Load), OPERATION(Rewind), OPERATION(FastForward),
                    OPERATION(Restart), OPERATION(Tell));
  }

  void Save() { Do(&SaveScript::Save); }
  void Load() { Do(&SaveScript::Load); }
  void Rewind() { Do(&SaveScript::Rewind); }
  void FastForward() { Do(&SaveScript::FastForward); }
  void Restart() { Do(&SaveScript::Restart); }
  // Goes to SaveManager directly, so it works without a SaveScript, too.
  void Tell() { Log::Info("{}", SaveManager::Instance().GetDebugInfo()); }

 protected:
  void EachFrame() override {
    const SaveManager& saves = SaveManager::Instance();
    const SaveScript* script = SaveScript::Instance();
    // Each of the five conditions includes the script, so without one all buttons are off.
    bool hasPoints = script && saves.NumSavePoints() > 0;
    saveButton->SetInteractable(hasPoints);
    rewindButton->SetInteractable(hasPoints);
    // Asked anew each frame, so the button follows a save or a deletion made meanwhile. The test
    // of script comes first because its key is read after it.
    loadButton->SetInteractable(script && saves.SaveDataExists(script->saveDataKey));
    forwardButton->SetInteractable(script && saves.NumRewoundSavePoints() > 0);
    restartButton->SetInteractable(script);
  }

 private:
  static void Do(void (SaveScript::*what)()) {
    // Looked up at each press, as the stage belongs to the current scene; a scene without one
    // skips this step.
    if (auto* stage = Scenes::Find<CharacterManagement>()) stage->SetAll();
    if (auto* script = SaveScript::Instance()) (script->*what)();
  }

  Ref<Button> saveButton, loadButton, rewindButton, forwardButton, restartButton;
};
REGISTER(SaveMenu);

}  // namespace vym
