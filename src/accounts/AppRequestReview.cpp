#include "accounts/AppRequestReview.h"

#include "accounts/popups/RateUsPopupScript.h"
#include "analytics/events/app/AccountEvents.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Widget.h"
#include "services/Reply.h"
#include "services/Reviews.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;
using services::Outcome;
using services::Reviews;

namespace vym {

void RateUsScript::Describe(Description<RateUsScript, Component>& it) {
  it.Operations(OPERATION(checkForInAppRateing));
}
REGISTER(RateUsScript);

void AppRequestReview::CountAttempt() {
  RateUsAttempt += 1;
  GameData::Save(false);
}

void AppRequestReview::RequestNativeReviewAndContinue(Component* host) {
  hasRated = true;
  CountAttempt();
  TaskHandle asking = host->Start(AskAndContinue());
  // Whoever uses the screen before the question is there goes on that way, and isn't asked.
  Widget::OnUsed->Add({host, [asking](const Widget* used) mutable {
                         if (!used->node->GetAbove<services::ReviewSheet>()) asking.Stop();
                       }});
}

Task AppRequestReview::AskAndContinue() {
  co_await RequestAndLaunch(nullptr);
  OnRateUsPopupClose->Raise();
}

Task AppRequestReview::RequestAndLaunch(ActionWith<bool> onComplete) {
  constexpr double longestWait = 1.5;  // until the platform has a question: the player wants to go on
  services::Reply<Outcome> requested, launched;
  Reviews::Request(requested);
  co_await requested.Within(longestWait);
  if (!requested || *requested != Outcome::Success) co_return onComplete(false);
  Reviews::Launch(launched);
  co_await Until([launched] { return bool(launched); });
  onComplete(*launched == Outcome::Success);
}

void AppRequestReview::RequestReview() {
  auto* popup = PopupManager::Instance().Open<RateUsPopupScript>("RateUsPopup");
  if (!popup) return;
  popup->SetInfo(TextLocalization::Get("rateusenjoytext"), TextLocalization::Get("rate_info"), nullptr,
                 nullptr, TextLocalization::Get("rate_now"), TextLocalization::Get("later"));
  popup->Show();
  AccountEvents::RateusEvent("shown", "", "levelend_next", RateUsAttempt);
}

}  // namespace vym
