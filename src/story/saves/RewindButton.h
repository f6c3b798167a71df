#pragma once

#include "engine/tree/Component.h"

namespace vym {

// Steps the story back to its last save point. The first time, a popup explains that before it happens.
class RewindButton : public engine::Component {
 public:
  static void Describe(engine::Description<RewindButton, engine::Component>& it);

  void SetInfo(engine::Action action) { onTapAction = std::move(action); }
  void OnTap();
  void RewindAction();
  static bool CanShowRewindPopup();

 private:
  engine::Action onTapAction;
};

}  // namespace vym
