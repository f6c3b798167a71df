#include "minigames/ministory/MiniGameMenuCardLockedPopup.h"

#include "analytics/events/MiniStoryEvents.h"
#include "engine/template/Describe.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void MiniGameMenuCardLockedPopup::Describe(Description<MiniGameMenuCardLockedPopup, OKPopup>&) {}
REGISTER(MiniGameMenuCardLockedPopup);

void MiniGameMenuCardLockedPopup::Show() {
  secondsToAutoPlay = 4;
  SetInfo(TextLocalization::Get("scorecard_title"), TextLocalization::Get("menu_card_locked_toast"));
  MiniStoryEvents::TriggerDisplayToastEvents("scorecard_locked_ministory", "shown");
  OKPopup::Show();
}

}  // namespace vym
