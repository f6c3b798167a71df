#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "ui/popups/MessagePopup.h"

namespace vym {

// Offers to read without ads, for good.
class RemoveAdsPopup : public MessagePopup {
 public:
  static void Describe(engine::Description<RemoveAdsPopup, MessagePopup>& it);
  static void Open(const std::string& source, engine::Action onClose = {});

  // Whether it may come by itself: after some ads, once a run, and not for ever.
  static bool NeedToShow();
  static inline engine::PerLaunch<int> IntersitialCount;  // closed since the app started

  void Show() override;
  void Close() override { ClosePopup("close"); }
  void ILOVEADS() { ClosePopup("i_love_ads"); }
  void OnTap();

 private:
  void ClosePopup(const std::string& button_name);
  void Events(const std::string& action, const std::string& button_name = "") const;

  std::string PopupSource;
  engine::Action onClose;
  engine::Ref<engine::Label> Price;
};

}  // namespace vym
