#include "story/saves/RewindInfoPopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/VymFirebaseConstants.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "story/lines/AutoPlay.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void RewindInfoPopup::Describe(Description<RewindInfoPopup, MessagePopup>& it) {
  it.Operations(OPERATION(TapClose), OPERATION(TapOkay));
}
REGISTER(RewindInfoPopup);

void RewindInfoPopup::SetInfo(Action action) {
  onCloseAction = std::move(action);
  SetTexts(TextLocalization::Get("rewind"), TextLocalization::Get("rewind_info"), "");
}

void RewindInfoPopup::Show() {
  GameConstants::DisableTouch = true;
  if (auto* autoPlay = Scenes::Find<AutoPlay>()) autoPlay->AutoPlayInterrupted();
  Popup::Show();
  wasShown = 1;
  VymAdHelper::ToggleBanner(false);
  VymFirebaseConstants::RewindInfoPopupEvents("shown", "");
}

void RewindInfoPopup::CloseThis(const std::string& btn_name) {
  VymAdHelper::ToggleBanner(true);
  GameConstants::DisableTouch = false;
  if (auto* autoPlay = Scenes::Find<AutoPlay>()) autoPlay->AutoPlayUnInterrupted(0);
  VymFirebaseConstants::RewindInfoPopupEvents("tap", btn_name);
  Popup::Close();
  std::exchange(onCloseAction, {})();
}

}  // namespace vym
