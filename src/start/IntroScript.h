#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "ui/LegalPages.h"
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
  void OnTermsOfService() { LegalPages::OpenTermsOfService(); }
  void OnPrivacyPolicy() { LegalPages::OpenPrivacyPolicy(); }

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

  engine::Ref<engine::Node> spinnerObject, playPanel, getSetText;
  engine::Ref<engine::Button> tapToContinue;
  engine::TaskHandle continuing;
  static inline engine::PerLaunch<bool> PNSInited{false};                 // notifications are listened to
  static inline engine::PerLaunch<bool> isFirstTimeLoadForSession{true};  // nobody has gone on yet
};

}  // namespace vym
