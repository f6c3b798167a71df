#pragma once

#include "chapter/play/StoryBudManager.h"
#include "engine/tree/Component.h"

namespace vym {

// The controls around a playing chapter: the bar on top, and in stories the one with auto-play and rewind.
class InGameUIHandler : public engine::Component {
 public:
  static void Describe(engine::Description<InGameUIHandler, engine::Component>& it);

  // They make room for trays.
  void ShowControls(bool on) const;

  engine::Ref<StoryBudManager> storybud;

 protected:
  void Created() override;

 private:
  engine::Ref<engine::Node> bar;
  void OpenPause();
  void SaveAndExitFunction();
};

}  // namespace vym
