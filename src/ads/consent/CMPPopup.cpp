#include "ads/consent/CMPPopup.h"

#include "analytics/events/app/ConsentEvents.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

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
  Start(RunTimer(5));
  ConsentEvents::TriggerGooglePlzWaitEvents("shown");
}

Task CMPPopup::RunTimer(float seconds) {
  co_await Seconds(seconds);
  closeButton->SetActive(true);
}

void CMPPopup::ClosetTap() {
  Popup::Close();
  onClose();
  ConsentEvents::TriggerGooglePlzWaitEvents("tap", "close");
}

}  // namespace vym
