#include "accounts/popups/RateUsPopupScript.h"

#include "accounts/AppRequestReview.h"
#include "analytics/events/app/AccountEvents.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "services/Links.h"
#include "services/Reply.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

void RateUsPopupScript::Describe(Description<RateUsPopupScript, YesNoPopup>&) {}
REGISTER(RateUsPopupScript);

static void Tell(const std::string& button) {
  AccountEvents::RateusEvent("tap", button, "levelend_next", AppRequestReview::RateUsAttempt);
}

void RateUsPopupScript::OnYes() {
  if (isAsking) return;
  Tell("update_now");
  if (!GameConstants::NetAvailable()) {
    return UIManager::Instance()->ShowNoInternetPopup("rateus_popup_android", nullptr, "");
  }
  isAsking = true;
  AppRequestReview::hasRated = true;
  AppRequestReview::CountAttempt();
  GameManager::Instance()->Start(YesRateNowFlow(this));
}

Task RateUsPopupScript::YesRateNowFlow(Ref<RateUsPopupScript> popup) {
  services::Reply<bool> asked;
  co_await AppRequestReview::RequestAndLaunch(asked);
  if (!*asked) {
    services::Links::Open(
        fmt::format("{}/store/apps/details?id={}", Settings::Text("appStore"), Settings::Text("package")));
  }
  if (popup) popup->CloseSilently();
  AppRequestReview::OnRateUsPopupClose->Raise();
}

void RateUsPopupScript::Later(const std::string& button) {
  Tell(button);
  CloseSilently();
  AppRequestReview::CountAttempt();
  AppRequestReview::OnRateUsPopupClose->Raise();
}

}  // namespace vym
