#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

class ToggleImage;

// The bar on top of a screen: what the player has, and the buttons that this screen needs. Whoever is in
// front answers the buttons.
class HUDManager : public engine::Component {
 public:
  enum class HUD_STATE { END_SCREEN = 3, CHAPTER_COMPLETE = 5, STORY = 7 };
  static void Describe(engine::Description<HUDManager, engine::Component>& it);

  using Pressed = engine::PerLaunch<engine::Event<>>;
  static inline Pressed OnHudPause, OnHudSaveExit;

  void SetInfo(HUD_STATE state);
  void OnPause() { OnHudPause->Raise(); }
  void OnSaveExit() { OnHudSaveExit->Raise(); }
  void OnSoundToggle();

 protected:
  void Created() override;
  void Enabled() override;

 private:
  void UpdateState();
  void ShowSound(bool on);

  HUD_STATE hudState{};
  engine::Ref<engine::Node> moves, saveExit, pause;
  engine::Ref<ToggleImage> muteButton;
};

}  // namespace vym
