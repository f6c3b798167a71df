#include "dressup/trays/HairDressComboPopup.h"

#include "analytics/events/UnlockEvents.h"
#include "engine/template/Describe.h"
#include "state/Saved.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

static const Synced<int> wasShown{"SDressComboFTUEShown"};

void HairDressComboPopup::Describe(Description<HairDressComboPopup, MessagePopup>& it) {
  it.Operations(OPERATION(LetsTry), OPERATION(OnCloseButton));
}
REGISTER(HairDressComboPopup);

bool HairDressComboPopup::Introduce() {
  if (wasShown != 0) return false;
  auto* popup = PopupManager::Instance().Open<HairDressComboPopup>("HairDressComboPopup");
  if (!popup) return false;
  wasShown = 1;
  popup->SetTexts(TextLocalization::Get("combo_intro_title"), TextLocalization::Get("combo_intro_text"), "");
  popup->Show();
  return true;
}

void HairDressComboPopup::Show() {
  UnlockEvents::HairDressComboPopup("shown", "dress", "");
  MessagePopup::Show();
}

void HairDressComboPopup::Leave(const std::string& button) {
  Close();
  UnlockEvents::HairDressComboPopup("tap", "dress", button);
}

}  // namespace vym
