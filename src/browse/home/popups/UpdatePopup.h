#pragma once

#include "ui/popups/YesNoPopup.h"

namespace vym {

// Asks the player to update the game; whoever does gets coins for it.
class UpdatePopup : public YesNoPopup {
 public:
  static void Describe(engine::Description<UpdatePopup, YesNoPopup>& it);
  void Show() override;
  void OnYes() override;
  void OnNo() override;
  void CloseTap() override;

 private:
  engine::Ref<engine::Label> coinCount;
};

}  // namespace vym
