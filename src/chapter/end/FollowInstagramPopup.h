#pragma once

#include "ui/popups/YesNoPopup.h"

namespace vym {

// Invites the player to follow the game's page; its opener says what yes does.
class FollowInstagramPopup : public YesNoPopup {
 public:
  static void Describe(engine::Description<FollowInstagramPopup, YesNoPopup>& it);
  void SetInfo(const std::string& title, const std::string& desc, engine::Action yesEvent,
               engine::Action noEvent, const std::string& yes, const std::string& no,
               const std::string& language = "") override;
  void OnYes() override;
  void OnNo() override { Dismiss("close"); }
  void Later() { Dismiss("later"); }

 private:
  void Dismiss(const std::string& button);
  engine::Action follow;
};

}  // namespace vym
