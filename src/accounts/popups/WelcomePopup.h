#pragma once

#include "ui/popups/OKPopup.h"

namespace engine {
class Image;
}

namespace vym {

// Greets who has signed in, by their name and with their picture, and flies to where their account can be
// found: into the settings.
class WelcomePopup : public OKPopup {
 public:
  static void Describe(engine::Description<WelcomePopup, OKPopup>& it);
  static void Open(engine::Action okEvent);

  void SetInfo(const std::string& title, const std::string& desc, engine::Action okEvent = nullptr,
               const std::string& okay = "", const std::string& language = "",
               bool showClose = true) override;
  void Show() override;
  void OnOkay() { Leave("got_it"); }
  void Close() override { Leave("close"); }

 private:
  void Leave(const std::string& button);
  void CloseNow() { OKPopup::Close(); }

  engine::Ref<engine::Image> profileImage, Bg;
  std::string source;
  bool isLeaving = false;
};

}  // namespace vym
