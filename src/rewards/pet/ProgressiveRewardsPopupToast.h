#pragma once

#include "ui/popups/Popup.h"

namespace vym {

// "The jar is full!", said beside the pet in the chapter's bar.
class ProgressiveRewardsPopupToast : public Popup {
 public:
  static void Describe(engine::Description<ProgressiveRewardsPopupToast, Popup>& it);
  ProgressiveRewardsPopupToast() { secondsToAutoPlay = 4; }

  // onTap: the player wants to see the jar.
  void SetInfo(engine::Action onTap);
  void Show() override;
  void OnTap();
  // Whoever leaves with the back key is told again.
  void ClosePopup();

 private:
  engine::Action onTap;
};

}  // namespace vym
