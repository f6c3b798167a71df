#include "chapter/play/InternetChecker.h"

#include "analytics/events/app/NetworkEvents.h"
#include "chapter/play/PauseUIScript.h"
#include "chapter/play/StoryScript.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void InternetChecker::Describe(Description<InternetChecker, Popup>& it) {
  it.Fields(FIELD(anticipationPanel), FIELD(connectPanel), FIELD(connectingPanel), FIELD(homePanel),
            FIELD(content), FIELD(bg))
      .Operations(OPERATION(OnConnectTap), OPERATION(OnHomeTap), OPERATION(CloseTap));
}
REGISTER(InternetChecker);

// Whoever has the pause screen open doesn't need the hint.
void InternetChecker::SetInfo() {
  ShowPanel(anticipationPanel);
  if (PopupManager::Instance().GetPopupOfType<PauseUIScript>()) anticipationPanel->SetActive(false);
  shade = bg->Alpha();
  bg->SetAlpha(0);
}

void InternetChecker::ShowPanel(const Node* panel) {
  for (const Ref<Node>& each : {anticipationPanel, connectPanel, connectingPanel, homePanel}) {
    each->SetActive(each == panel);
  }
  content->SetActive(anticipationPanel != panel);
}

void InternetChecker::Show() {
  secondsToAutoPlay = 1;
  Popup::Show();
  StoryScript::IgnoreAppStateCallback = true;
  Start(Ask());
  NetworkEvents::TriggerNOInternetBadgeEvent();
  reconnectSource = "okay";
}

Task InternetChecker::Ask() {
  co_await Seconds(3);
  ShowPanel(connectPanel);
  bg->SetAlpha(shade);
  PopupManager::Instance().ShadeOnce();
  NetworkEvents::TriggerNoInternetGameplayEvent("show", "auto");
}

void InternetChecker::OnConnectTap() { Connect("retry"); }

void InternetChecker::Connect(const std::string& source) {
  reconnectSource = source;
  ShowPanel(connectingPanel);
  connecting.Stop();
  connecting = After(10, {this, &InternetChecker::ShowHome, std::string("auto")});
  NetworkEvents::TriggerNoInternetGameplayEvent("tap", reconnectSource);
  NetworkEvents::ReconnectingPopupEvents(reconnectSource);
}

void InternetChecker::EachFrame() {
  if (!connectingPanel->IsActive() || !GameConstants::NetAvailable()) return;
  if (auto* game = GameManager::Instance()) game->NoInternetSince = DateTime::Max();
  ClosePopup();
  NetworkEvents::InternetOnEvents(reconnectSource);
}

void InternetChecker::ShowHome(const std::string& source) {
  homeSource = source;
  connecting.Stop();
  ShowPanel(homePanel);
  NetworkEvents::ReconnectTimeCompleteEvents("show", homeSource);
}

void InternetChecker::Turn(const std::string& button) {
  bool asks = connectPanel->IsActive() || homePanel->IsActive();
  asks ? Connect(button) : ShowHome(button);
}

void InternetChecker::OnHomeTap() {
  SceneUtils::GoHome("no_internet_home");
  NetworkEvents::ReconnectTimeCompleteEvents("tap", homeSource);
}

void InternetChecker::ClosePopup() {
  StoryScript::IgnoreAppStateCallback = false;
  Popup::Close();
}

}  // namespace vym
