#include "chapter/play/PauseUIScript.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Slider.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"

using namespace engine;

namespace vym {

// How fast a story goes on by itself, on a panel of its own.
class AutoplayUIScript : public Component {
 public:
  static void Describe(Description<AutoplayUIScript, Component>& it) {
    it.Fields(FIELD(autoPlaySlider)).Operations(OPERATION(OnAutoPlayChange));
  }
  void OnAutoPlayChange(float value) { PauseUIScript::SetAutoPlaySpeed(value, "autoplay_screen"); }

 protected:
  void Started() override {
    autoPlaySlider->SetSilently(AutoPlay::AutoPlaySpeed);
    GameConstants::open_settings_source = "pause_screen";
  }

 private:
  Ref<Slider> autoPlaySlider;
};
REGISTER(AutoplayUIScript);

}  // namespace vym
