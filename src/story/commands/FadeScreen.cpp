/*
 * Sets the look of the fade on the CameraManager and then starts it; the story goes on when the
 * fade reports its end, or at once.
 */
#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "story/stage/CameraManager.h"

using namespace engine;

namespace vym {

// Covers the screen as far as the alpha says: <FadeScreen targetAlpha="1" duration="0.5"/>
class FadeScreen : public flow::Command {
 public:
  static void Describe(Description<FadeScreen, flow::Command>& it) {
    it.Fields(FIELD(duration), FIELD(targetAlpha), FIELD(waitUntilFinished), FIELD(fadeColor),
              FIELD(fadeTexture));
  }
  void OnEnter() override {
    CameraManager* manager = CameraManager::Instance();
    manager->SetScreenFade(fadeTexture, fadeColor);
    // Continue must run once: either the fade calls it, or the line below does and the fade gets
    // an empty Action.
    manager->Fade(targetAlpha, duration, waitUntilFinished ? Action{this, &FadeScreen::Continue} : Action{});
    if (!waitUntilFinished) Continue();
  }
  std::string GetSummary() const override {
    return fmt::format("Fade to {} over {} seconds", targetAlpha, duration);
  }

 private:
  float duration = 1, targetAlpha = 1;
  bool waitUntilFinished = true;
  Color fadeColor{0, 0, 0, 1};
  Sprite fadeTexture;  // instead of the colour
};
REGISTER(FadeScreen);

}  // namespace vym
