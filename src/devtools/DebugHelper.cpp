#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Toggle.h"
#include "minigames/objects/ObjectUIManager.h"

using namespace engine;

namespace vym {

// For testers, above hidden objects, odd man out and spot the difference: which level it is, where everything
// in it is, a hint and the next level for nothing.
class DebugHelper : public Component {
 public:
  static void Describe(Description<DebugHelper, Component>& it) {
    it.Fields(FIELD(currentLevelText), FIELD(marks))
        .Operations(OPERATION(SetHints), OPERATION(OnClickHintButton), OPERATION(OnClickSkipButton));
  }
  void SetHints(bool shown) { Game()->SetCheat(shown); }
  void OnClickHintButton() { Game()->ShowNextHint(); }
  void OnClickSkipButton() { Game()->OnNextTap(); }

 protected:
  // A new level has no marks yet; the same one that begins again keeps them.
  void EachFrame() override {
    int level = Game()->Play().level + 1;
    if (std::exchange(shownLevel, level) != level) {
      currentLevelText->SetText(fmt::format("Current Level: {}", level));
      marks->SetSilently(false);
    }
    if (marks->IsOn()) Game()->SetCheat(true);
  }

 private:
  static Ref<ObjectUIManager> Game() { return Scenes::Find<ObjectUIManager>(Hidden::Too); }
  Ref<Label> currentLevelText;
  Ref<Toggle> marks;
  int shownLevel = 0;
};
REGISTER(DebugHelper);

}  // namespace vym
