/*
 * Shows or hides the offline notice of one screen on a broadcast message. It listens only while
 * enabled, and OnMessage reports to analytics before it compares the screen.
 */
#include "ui/popups/NoInternetPopup.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/template/Describe.h"
#include "engine/tree/Messenger.h"

using namespace engine;

namespace vym {

void NoInternetPopup::Describe(Description<NoInternetPopup, Component>& it) {
  it.Fields(FIELD(offlinePopup), FIELD(noVideo), FIELD(noInternet), FIELD(screen));
}
REGISTER(NoInternetPopup);

void NoInternetPopup::Enabled() {
  Messenger::MarkAsPermanent(message);
  Messenger::Listen<std::string, std::string, bool>(message, {this, &NoInternetPopup::OnMessage});
}

void NoInternetPopup::Disabled() {
  // Types, message and method match those given to Listen, so that the same listener is meant.
  Messenger::StopListening<std::string, std::string, bool>(message, {this, &NoInternetPopup::OnMessage});
}

void NoInternetPopup::OnMessage(std::string togglestatus, std::string sourcescreen, bool isNoVideo) {
  if (!isNoVideo) {
    VymFireBaseHelper::LogFireBaseEvent("no_internet_popup", {{"action", "shown"}, {"source", sourcescreen}});
  }
  if (sourcescreen != screen) return;
  // Each word other than "show" hides the notice.
  bool shown = togglestatus == "show";
  offlinePopup->SetActive(shown);
  // Picks the part that fits the reason; hiding switches only offlinePopup.
  if (shown) (isNoVideo ? noVideo : noInternet)->SetActive(true);
}

}  // namespace vym
