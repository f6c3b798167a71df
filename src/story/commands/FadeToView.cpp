/*
 * Supplies the camera step of a ViewCommand as a fade to the view, with a colour or picture of its
 * own.
 */
#include "engine/template/Describe.h"
#include "story/commands/ViewCommand.h"
#include "story/stage/CameraManager.h"

using namespace engine;

namespace vym {

// <FadeToView targetView="Door" fadeColor="ink"/>
class FadeToView : public ViewCommand {
 public:
  static void Describe(Description<FadeToView, ViewCommand>& it) {
    it.Fields(FIELD(fadeOut), FIELD(fadeColor), FIELD(fadeTexture));
  }

 protected:
  void GoTo(StageCamera* camera, flow::View* view, Action arrived) override {
    CameraManager* manager = CameraManager::Instance();
    // The look has to be handed over separately, because the call that starts the fade takes
    // neither colour nor texture.
    manager->SetScreenFade(fadeTexture, fadeColor);
    manager->FadeToView(camera, view, duration, fadeOut, std::move(arrived));
  }

 private:
  bool fadeOut = true;
  Color fadeColor{0, 0, 0, 1};
  Sprite fadeTexture;  // instead of the colour
};
REGISTER(FadeToView);

}  // namespace vym
