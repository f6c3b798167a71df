#pragma once

#include "ui/popups/Popup.h"

namespace vym {

// "Please wait", while the very first consent request of an installation runs. After five seconds the player
// may go on without it; the back key does nothing.
class CMPPopup : public Popup {
 public:
  static void Describe(engine::Description<CMPPopup, Popup>& it);

  void SetInfo(engine::Action onClose);
  void Show() override;
  void Close() override {}
  void ClosetTap();
  // Only the dark behind it stays: the platform asks now.
  void StepAside();
  // The request was answered.
  void ForceClose() { Popup::Close(); }

 private:
  engine::Task RunTimer(float seconds);

  engine::Ref<engine::Node> content, closeButton;
  engine::Action onClose;
};

}  // namespace vym
