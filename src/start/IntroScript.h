#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class Button;
}

namespace vym {

// The title screen. The first time it waits for the player to press play; later a tap goes on, or five
// seconds.
class IntroScript : public engine::Component, public TakesBack {
 public:
  static void Describe(engine::Description<IntroScript, engine::Component>& it);

  void Continue();
  // Home, or the notice that there is no network, which comes back here.
  engine::Task GoOn();
  void GotoStorySelect();
  void ShowExitPopup();
  void OnTermsOfService() { OpenPage("tos", "/legal/terms-of-service"); }
  void OnPrivacyPolicy() { OpenPage("privacy_policy", "/legal/privacy-policy"); }

  BackTurn TurnForBack() const override { return BackTurn::Screen; }
  bool OnBackKey() override;

 protected:
  void Started() override;

 private:
  void SetUpMessaging();
  void ChooseLayout();
  static void KeepBooks();
  static void RewardUpdate();
  static void SetRelayClock();
  void BeginSession();
  static void LimitFrames();
  static void ApplySound();
  static void UpdateStoryCompleteList();
  static void OnYes();
  void OnNo(std::string button_name);
  static void OpenPage(const std::string& event, const std::string& path);

  engine::Ref<engine::Node> spinnerObject, playPanel, getSetText;
  engine::Ref<engine::Button> tapToContinue;
  engine::TaskHandle continuing;
  static inline engine::PerLaunch<bool> PNSInited{false};                 // notifications are listened to
  static inline engine::PerLaunch<bool> isFirstTimeLoadForSession{true};  // nobody has gone on yet
};

}  // namespace vym
