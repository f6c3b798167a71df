#pragma once

#include "ui/popups/YesNoPopup.h"

namespace vym {

// "Do you like it here?" Yes leads to the platform's own question, or else to the game's page in the store.
class RateUsPopupScript : public YesNoPopup {
 public:
  static void Describe(engine::Description<RateUsPopupScript, YesNoPopup>& it);
  void OnYes() override;
  void OnNo() override { Later("later"); }
  void Close() override { Later("close"); }

 private:
  void Later(const std::string& button);
  static engine::Task YesRateNowFlow(engine::Ref<RateUsPopupScript> popup);

  bool isAsking = false;
};

}  // namespace vym
