/*
 * Fills a notice with one button and runs the caller's action on the way out. SetInfo stores the
 * action that Close later runs.
 */
#include "ui/popups/OKPopup.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void OKPopup::Describe(Description<OKPopup, MessagePopup>& it) {
  it.Fields(FIELD(okayText), FIELD(closeButton));
}
REGISTER(OKPopup);

void OKPopup::SetInfo(const std::string& title, const std::string& desc, Action okEvent,
                      const std::string& okay, const std::string& language, bool showClose) {
  OKEvent = std::move(okEvent);
  okayText->SetText(okay.empty() ? TextLocalization::Get("okay") : okay);
  SetTexts(title, desc, language);
  // A template may have no close button.
  if (closeButton) closeButton->SetActive(showClose);
}

void OKPopup::Close() {
  // The action runs first, while the popup has not yet been closed.
  OKEvent();
  Popup::Close();
}

}  // namespace vym
