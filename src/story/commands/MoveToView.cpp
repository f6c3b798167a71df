/*
 * Supplies the camera step of a ViewCommand as a pan to the view's world position, rotation and
 * size.
 */
#include "engine/template/Describe.h"
#include "story/commands/ViewCommand.h"
#include "story/stage/CameraManager.h"

using namespace engine;

namespace vym {

// <MoveToView targetView="Window" duration="2"/>
class MoveToView : public ViewCommand {
 public:
  static void Describe(Description<MoveToView, ViewCommand>& it) {}

 protected:
  void GoTo(StageCamera* camera, flow::View* view, Action arrived) override {
    // The arrived callback travels with the pan and is not called here.
    CameraManager::Instance()->PanToPosition(camera, view->node->WorldPosition(), view->node->Rotation(),
                                             view->viewSize, duration, std::move(arrived));
  }
};
REGISTER(MoveToView);

}  // namespace vym
