#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

// Says once what an outfit with its hairstyle is.
class HairDressComboPopup : public MessagePopup {
 public:
  static void Describe(engine::Description<HairDressComboPopup, MessagePopup>& it);

  // From the second time on nothing happens, and it says no.
  static bool Introduce();

  void Show() override;
  void LetsTry() { Leave("lets_try"); }
  void OnCloseButton() { Leave("close"); }

 private:
  void Leave(const std::string& button);
};

}  // namespace vym
