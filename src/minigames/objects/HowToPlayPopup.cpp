/*
 * Shows an explanation once and calls back when it is closed. Open looks for a key made of game
 * and topic in the device's store, and sets it after showing the popup. The play, close and back
 * exits meet in CloseThis.
 */
#include "minigames/objects/HowToPlayPopup.h"

#include "analytics/events/ObjectGameEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "minigames/objects/ObjectGame.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void HowToPlayPopup::Describe(Description<HowToPlayPopup, Popup>& it) {
  it.Fields(FIELD(button)).Operations(OPERATION(OnPlay), OPERATION(OnCloseTap));
}
REGISTER(HowToPlayPopup);

bool HowToPlayPopup::Open(const ObjectGame& game, const std::string& about,
                          const ObjectGameEvents::Search& play, Action onClose) {
  // "std_howtoplay_shown", "std_howtoplay_skip_shown"
  std::string known =
      fmt::format("{}_howtoplay_{}{}shown", game.keys, Letters::Lower(about), about.empty() ? "" : "_");
  if (In(Store::Device).HasKey(known)) return false;
  auto* popup =
      PopupManager::Instance().Open<HowToPlayPopup>(fmt::format("{}HowToPlay{}Popup", game.popups, about));
  // The key is still unset here, so a popup that did not open can be tried again.
  if (!popup) return false;
  popup->play = play;
  popup->onClose = std::move(onClose);
  popup->Show();
  In(Store::Device).SetInt(known, 1);
  GameData::Save(false);
  ObjectGameEvents::TriggerHTPEvents("shown", "", "auto", play.minigame, play.level);
  if (!popup->button.empty()) ObjectGameEvents::DisplayToastPopup("shown", popup->button, "");
  return true;
}

void HowToPlayPopup::CloseThis(const std::string& buttonName) {
  // The base version is named because this class's own Close leads back into CloseThis and would
  // never end.
  Popup::Close();
  if (!button.empty()) ObjectGameEvents::DisplayToastPopup("tap", button, "close");
  ObjectGameEvents::TriggerHTPEvents("tap", buttonName, "auto", play.minigame, play.level);
  // Emptied before it is called, so a second close cannot run the same action again.
  std::exchange(onClose, {})();
}

}  // namespace vym
