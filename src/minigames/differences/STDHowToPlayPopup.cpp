/*
 * Opens the pictures that explain the game or its skip button, and remembers on the device that
 * each was shown. A popup keeps its source and the state of play from its opening, so that the
 * event sent on closing tells of the same moment.
 */
#include "minigames/differences/STDHowToPlayPopup.h"

#include "analytics/VymFirebaseConstants.h"
#include "engine/template/Describe.h"
#include "start/GameManager.h"
#include "state/Saved.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void STDHowToPlayPopup::Describe(Description<STDHowToPlayPopup, Popup>& it) {
  it.Operations(OPERATION(OnPlay), OPERATION(OnCloseTap));
}
REGISTER(STDHowToPlayPopup);

static const char* ShownKey(const std::string& popup) {
  // Every name but the skip popup's shares the general key.
  return popup == "STDHowToPlaySkipPopup" ? "std_howtoplay_skip_shown" : "std_howtoplay_shown";
}

bool STDHowToPlayPopup::WasShown(const std::string& popup) {
  return In(Store::Device).HasKey(ShownKey(popup));
}

void STDHowToPlayPopup::Open(const std::string& popup, const std::string& source, const Search& play) {
  auto* explains = PopupManager::Instance().Open<STDHowToPlayPopup>(popup);
  if (!explains) return;
  explains->source = source;
  explains->play = play;
  explains->Show();
  // Marked when it opens, not when it closes: leaving the game in between doesn't bring it back.
  In(Store::Device).SetInt(ShownKey(popup), 1);
  GameManager::Save(false);
  VymFirebaseConstants::TriggerHTPEvents("shown", "", source, play.minigame, play.level);
}

void STDHowToPlayPopup::CloseThis(const std::string& buttonName) {
  // The base is named outright, as this class's own Close would call CloseThis again without end.
  Popup::Close();
  VymFirebaseConstants::TriggerHTPEvents("tap", buttonName, source, play.minigame, play.level);
}

}  // namespace vym
