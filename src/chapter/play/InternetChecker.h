#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class Image;
}

namespace vym {

// A chapter has been without network for too long: it is held until the network is back, or the player goes
// home. The back key and the close button only change between trying and asking.
class InternetChecker : public Popup {
 public:
  static void Describe(engine::Description<InternetChecker, Popup>& it);

  void SetInfo();
  void Show() override;
  void OnConnectTap();
  void OnHomeTap();
  void Close() override { Turn("back"); }
  void CloseTap() { Turn("close"); }

 protected:
  void EachFrame() override;

 private:
  // The first seconds only hint at it; then it asks, tries, and in the end offers the way home.
  void ShowPanel(const engine::Node* panel);
  engine::Task Ask();
  void Connect(const std::string& source);
  void ShowHome(const std::string& source);
  void Turn(const std::string& button);
  void ClosePopup();

  engine::Ref<engine::Node> anticipationPanel, connectPanel, connectingPanel, homePanel, content;
  engine::Ref<engine::Image> bg;
  float shade = 0;                          // how dark it is once it asks
  std::string reconnectSource, homeSource;  // for analytics
  engine::TaskHandle connecting;
};

}  // namespace vym
