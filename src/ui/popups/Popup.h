#pragma once

#include "engine/app/PerLaunch.h"
#include "ui/popups/PanelBase.h"

namespace vym {

// A panel that lies above the screen until it is answered. Opened by PopupManager, filled by its own SetInfo,
// then shown.
class Popup : public PanelBase {
 public:
  static constexpr const char* PrefabPath = "UI/Popups/";
  static void Describe(engine::Description<Popup, PanelBase>& it);
  // What opens a popup that is not there yet stays hidden.
  static bool Exists(const std::string& name);

  // Told at the start of every close.
  static inline engine::PerLaunch<engine::ActionWith<Popup*>> PopupCloseDelegate;

  // Survives when all popups are closed, as at a change of scene.
  bool ManualClose = false;
  // What is heard when it comes.
  std::string sound = "Open";

  // The story stands still from here on until the popup is gone.
  virtual void Show();
  // What the back key does too. A popup with an answer of its own gives it first.
  virtual void Close();
  virtual void Hide();

  // Whether its own node's picture darkens the screen behind it.
  bool HasShade() const;
  // Nothing of it is seen while another box lies over it.
  void SetCovered(bool on);
  // It fades.
  void DestroyPanel() override;

 protected:
  float secondsToAutoPlay = 0;  // from its end until a story that went on by itself does so again
};

}  // namespace vym
