/*
 * Lines up three nodes of the story screen as it is created and switches off the parent of
 * saveAndExit.
 */
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Button.h"

using namespace engine;

namespace vym {

// The buttons above a chapter stand at one height.
class StoryCanvasUIFix : public Component {
 public:
  static void Describe(Description<StoryCanvasUIFix, Component>& it) {
    it.Fields(FIELD(saveAndExit), FIELD(PauseButton), FIELD(coinDisplay));
  }

 protected:
  void Created() override {
    saveAndExit->Parent()->SetActive(false);
    for (const Ref<Node>& button : {saveAndExit, PauseButton, coinDisplay}) {
      // Only the height is set; each x stays, so {-120, 10} becomes {-120, 48}.
      button->SetAnchoredPosition({button->AnchoredPosition().x, 48});
    }
  }

 private:
  Ref<Node> saveAndExit, PauseButton, coinDisplay;
};
REGISTER(StoryCanvasUIFix);

}  // namespace vym
