#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

// Tells the player something; the close button and the back key count as okay.
class OKPopup : public MessagePopup {
 public:
  static void Describe(engine::Description<OKPopup, MessagePopup>& it);

  // Without a caption the button says "okay" in the player's language.
  virtual void SetInfo(const std::string& title, const std::string& desc, engine::Action okEvent = nullptr,
                       const std::string& okay = "", const std::string& language = "", bool showClose = true);
  void Close() override;

 protected:
  engine::Action OKEvent;
  engine::Ref<engine::Label> okayText;
  engine::Ref<engine::Node> closeButton;
};

}  // namespace vym
