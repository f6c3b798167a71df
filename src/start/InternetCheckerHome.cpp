#include "start/InternetCheckerHome.h"

#include "analytics/events/app/NetworkEvents.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void InternetCheckerHome::Describe(Description<InternetCheckerHome, MessagePopup>& it) {
  it.Fields(FIELD(connectingPanel), FIELD(homePanel))
      .Operations(OPERATION(OnConnectTap), OPERATION(ClosePopupTap));
}
REGISTER(InternetCheckerHome);

void InternetCheckerHome::SetInfo(Action _onConnect) {
  onConnect = std::move(_onConnect);
  userType = GameConstants::sessionCount == 1 ? "new" : "updated";
}

void InternetCheckerHome::Show() {
  MessagePopup::Show();
  ShowHome();
  NetworkEvents::CloseNoInternetPopupHomeEvent("shown", userType);
}

void InternetCheckerHome::ShowHome() {
  connecting.Stop();
  connectingPanel->SetActive(false);
  homePanel->SetActive(true);
}

void InternetCheckerHome::ShowConnect() {
  homePanel->SetActive(false);
  connectingPanel->SetActive(true);
  connecting.Stop();
  connecting = Start(Connect());
}

void InternetCheckerHome::OnConnectTap() {
  NetworkEvents::CloseNoInternetPopupHomeEvent("tap", userType, "okay");
  ShowConnect();
}

void InternetCheckerHome::Turn(const std::string& button) {
  homePanel->IsActive() ? ShowConnect() : ShowHome();
  NetworkEvents::CloseNoInternetPopupHomeEvent("tap", userType, button);
}

Task InternetCheckerHome::Connect() {
  for (int tries = 10; tries > 0; --tries) {
    if (GameConstants::NetAvailable()) {
      onConnect();
      NetworkEvents::CloseNoInternetPopupHomeEvent("connected", userType);
      Popup::Close();
      co_return;
    }
    co_await Seconds(1);
  }
  ShowHome();
}

}  // namespace vym
