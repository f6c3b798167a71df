#pragma once

#include "engine/tree/Component.h"

namespace vym {

// The way to the rewards from a chapter's end. Its sign shakes as long as a game waits there.
class MiniGameButton : public engine::Component {
 public:
  static void Describe(engine::Description<MiniGameButton, engine::Component>& it);
  void OnMiniGameButtonClick();

 protected:
  void Created() override;
  void Started() override;

 private:
  void Shake();
  engine::Ref<engine::Node> icon;
};

}  // namespace vym
