#include "chapter/end/FollowInstagramPopup.h"

#include "analytics/events/ChapterEndEvents.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "ui/popups/UIManager.h"

using namespace engine;

namespace vym {

void FollowInstagramPopup::Describe(Description<FollowInstagramPopup, YesNoPopup>& it) {
  it.Operations(OPERATION(Later));
}
REGISTER(FollowInstagramPopup);

void FollowInstagramPopup::SetInfo(const std::string& title, const std::string& desc, Action yesEvent,
                                   Action noEvent, const std::string& yes, const std::string& no,
                                   const std::string&) {
  follow = yesEvent;
  YesNoPopup::SetInfo(title, desc, std::move(yesEvent), std::move(noEvent), yes, no);
}

// The page opens at once; the invitation is seen a moment longer.
void FollowInstagramPopup::OnYes() {
  if (!GameConstants::NetAvailable()) {
    return UIManager::Instance()->ShowNoInternetPopup("insta", nullptr, "");
  }
  After(0.25, {this, &FollowInstagramPopup::CloseSilently});
  std::exchange(follow, {})();
}

void FollowInstagramPopup::Dismiss(const std::string& button) {
  ChapterEndEvents::TriggerInstagramPopupEvents(button, "levelend_next");
  YesNoPopup::OnNo();
}

}  // namespace vym
