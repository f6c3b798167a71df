#pragma once

#include "ui/LegalPages.h"
#include "ui/popups/Popup.h"

namespace vym {

// The terms of service and the privacy policy, to be accepted. There is no other way out.
class VymPermissions : public Popup {
 public:
  static void Describe(engine::Description<VymPermissions, Popup>& it);

  void SetInfo(engine::Action onAccept) { OnAccept = std::move(onAccept); }
  void Accept();
  void Close() override {}
  void OnTermsOfService() { LegalPages::OpenTermsOfService(); }
  void OnPrivacyPolicy() { LegalPages::OpenPrivacyPolicy(); }

 private:
  engine::Action OnAccept;
};

}  // namespace vym
