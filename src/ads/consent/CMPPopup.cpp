#include "ads/consent/CMPPopup.h"

#include "analytics/events/app/ConsentEvents.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

constexpr float unseen = 0.5f;  // most answers come sooner, and nobody should see it flash

void CMPPopup::Describe(Description<CMPPopup, Popup>& it) {
  it.Fields(FIELD(content), FIELD(closeButton)).Operations(OPERATION(ClosetTap));
}
REGISTER(CMPPopup);

void CMPPopup::SetInfo(Action closed) {
  onClose = std::move(closed);
  closeButton->SetActive(false);
}

void CMPPopup::Show() {
  Popup::Show();
  SetCovered(true);
  Start(RunTimer(5));
  ConsentEvents::TriggerGooglePlzWaitEvents("shown");
}

Task CMPPopup::RunTimer(float seconds) {
  co_await Seconds(unseen);
  SetCovered(false);
  co_await Seconds(seconds - unseen);
  closeButton->SetActive(true);
}

void CMPPopup::StepAside() {
  content->SetActive(false);
  SetCovered(false);
}

void CMPPopup::ClosetTap() {
  Popup::Close();
  onClose();
  ConsentEvents::TriggerGooglePlzWaitEvents("tap", "close");
}

}  // namespace vym
