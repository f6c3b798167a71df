#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

// There is no network on the way home. It stays until there is: the back key and the close button only change
// between trying and asking.
class InternetCheckerHome : public MessagePopup {
 public:
  static void Describe(engine::Description<InternetCheckerHome, MessagePopup>& it);

  void SetInfo(engine::Action _onConnect);
  void Show() override;
  void OnConnectTap();
  void Close() override { Turn("back"); }
  void ClosePopupTap() { Turn("close"); }

 private:
  void ShowHome();
  void ShowConnect();
  void Turn(const std::string& button);
  engine::Task Connect();

  engine::Ref<engine::Node> connectingPanel, homePanel;
  engine::Action onConnect;
  engine::TaskHandle connecting;
  std::string userType;
};

}  // namespace vym
