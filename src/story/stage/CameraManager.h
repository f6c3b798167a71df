#pragma once

#include <string>
#include <vector>

#include "engine/picture/Geometry.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/StageCamera.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"
#include "engine/tree/Scenes.h"
#include "flow/View.h"

namespace engine {
class Image;
}

namespace vym {

// Moves the camera of the stage between views, lets the player swipe it, and covers the screen for changes of
// scene and flashes. There is one for the whole run.
class CameraManager : public engine::Component {
 public:
  static CameraManager* Instance();

  // What covers the screen: a picture, or without one the colour.
  void SetScreenFadeTexture(const engine::Sprite& texture);
  void SetScreenFade(const engine::Sprite& texture, engine::Color otherwise) {
    SetScreenFadeTexture(texture ? texture : CreateColorTexture(otherwise, 32, 32));
  }
  static engine::Sprite CreateColorTexture(engine::Color color, int width, int height);
  void Fade(float targetAlpha, float fadeDuration, engine::Action fadeAction = {});
  // Out and in again, with the camera somewhere else; without fadeOut it is dark at once.
  void FadeToView(engine::StageCamera* camera, flow::View* view, float fadeDuration, bool fadeOut,
                  engine::Action fadeAction = {});
  float FadeAlpha() const { return fadeAlpha; }

  void PanToPosition(engine::StageCamera* camera, engine::Vec2 targetPosition, float targetRotation,
                     float targetSize, float duration, engine::Action arriveAction = {});
  void PanToPath(engine::StageCamera* camera, const std::vector<flow::View*>& viewList, float duration,
                 engine::Action arriveAction = {});
  void Stop();

  // The player's finger moves the camera between two views.
  void StartSwipePan(engine::StageCamera* camera, flow::View* viewA, flow::View* viewB, float duration,
                     float speedMultiplier, engine::Action arriveAction = {});
  void StopSwipePan();
  // Says meanwhile that one can swipe. The place is a share of the screen, from its upper left corner.
  void SetSwipePanIcon(const engine::Sprite& icon, engine::Vec2 swipeIconPosition = {1, 0});

 protected:
  void Created() override;
  void EachFrame() override;
  void LateFrame() override;
  void Disabled() override;

 private:
  void OnSceneLoaded(std::string scene, engine::Scenes::Mode);
  engine::Task FadeInternal(float targetAlpha, float fadeDuration, engine::Action fadeAction);
  engine::Task PanInternal(engine::Ref<engine::StageCamera> camera, engine::Vec2 targetPosition,
                           float targetRotation, float targetSize, float duration,
                           engine::Action arriveAction);
  engine::Task PanToPathInternal(engine::Ref<engine::StageCamera> camera, std::vector<engine::Vec2> places,
                                 std::vector<engine::Vec2> sizes, float duration,
                                 engine::Action arriveAction);

  engine::Ref<engine::Image> cover, swipePanIcon;
  float fadeAlpha = 0;
  engine::TaskHandle panCoroutine, fadeCoroutine;

  bool swipePanActive = false;
  float swipeSpeedMultiplier = 1;
  engine::Ref<engine::StageCamera> swipeCamera;
  engine::Ref<flow::View> swipePanViewA, swipePanViewB;
};

}  // namespace vym
