#pragma once

#include "engine/picture/StageCamera.h"
#include "flow/Command.h"
#include "flow/View.h"

namespace vym {

// Takes the camera to another view. The stage goes with it, empty.
class ViewCommand : public flow::Command {
 public:
  static void Describe(engine::Description<ViewCommand, flow::Command>& it);
  void OnEnter() override;
  std::string GetSummary() const override;

 protected:
  virtual void GoTo(engine::StageCamera* camera, flow::View* view, engine::Action arrived) = 0;

  float duration = 1;
  bool waitUntilFinished = true;
  engine::Ref<flow::View> targetView;
  engine::Ref<engine::StageCamera> targetCamera;  // the one that looks at the stage when none is given
};

}  // namespace vym
