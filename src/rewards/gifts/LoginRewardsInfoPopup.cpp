#include "analytics/events/GiftEvents.h"
#include "engine/template/Describe.h"
#include "ui/popups/Popup.h"

using namespace engine;

namespace vym {

// Explains the gifts of each day.
class LoginRewardsInfoPopup : public Popup {
 public:
  static void Describe(Description<LoginRewardsInfoPopup, Popup>& it) {
    it.Operations(OPERATION(OkayButton), OPERATION(CloseButton));
  }

  void Show() override {
    GiftEvents::LoginRewardsInfoEvents("shown");
    Popup::Show();
  }
  void OkayButton() { Leave("Okay"); }
  void CloseButton() { Leave("close"); }

 private:
  void Leave(const std::string& button) {
    GiftEvents::LoginRewardsInfoEvents("tap", button);
    Close();
  }
};
REGISTER(LoginRewardsInfoPopup);

}  // namespace vym
