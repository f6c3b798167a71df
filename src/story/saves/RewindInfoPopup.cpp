/*
 * Fills a message popup with the rewind texts and leads each way of closing it into CloseThis,
 * which reports the button, closes the popup and then runs the action that SetInfo stored.
 */
#include "story/saves/RewindInfoPopup.h"

#include "analytics/events/InChapterEvents.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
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
  Popup::Show();
  wasShown = 1;
  InChapterEvents::RewindInfoPopupEvents("shown", "");
}

void RewindInfoPopup::CloseThis(const std::string& btn_name) {
  InChapterEvents::RewindInfoPopupEvents("tap", btn_name);
  // Called on the base class, since this class's own Close leads back here and would never end.
  Popup::Close();
  // Emptied before it runs, so a second close cannot run it again.
  std::exchange(onCloseAction, {})();
}

}  // namespace vym
