#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Slider.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

// Stands in the screen between two chapters: opens the story's scene again, with a tip meanwhile.
class ReloadScene : public Component {
 public:
  static void Describe(Description<ReloadScene, Component>& it) {
    it.Fields(FIELD(loadingBar), FIELD(hintTextField));
  }

 protected:
  void Started() override {
    Scenes::Load(GameConstants::GetStoryPlaySceneName());
    GameConstants::isDetailsShown = false;
    GameConstants::isFirstSceneForAds = true;
    if (hintTextField) hintTextField->SetText(TextLocalization::Get(GameConstants::GetHintKey(false)));
  }
  void EachFrame() override {
    if (loadingBar) loadingBar->SetValue(loadingBar->Value() + 0.2f);
  }

 private:
  Ref<Slider> loadingBar;
  Ref<Label> hintTextField;
};
REGISTER(ReloadScene);

}  // namespace vym
