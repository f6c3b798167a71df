#include "story/saves/RewindButton.h"

#include "analytics/events/InChapterEvents.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/saves/RewindInfoPopup.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void RewindButton::Describe(Description<RewindButton, Component>& it) { it.Operations(OPERATION(OnTap)); }
REGISTER(RewindButton);

bool RewindButton::CanShowRewindPopup() { return !RewindInfoPopup::wasShown.Exists(); }

void RewindButton::OnTap() {
  InChapterEvents::TriggerTapScreenEvents("rewind", "ingame_bud");
  auto* popup =
      CanShowRewindPopup() ? PopupManager::Instance().Open<RewindInfoPopup>("RewindInfoPopup") : nullptr;
  if (!popup) return RewindAction();
  popup->SetInfo({this, &RewindButton::RewindAction});
  popup->Show();
}

void RewindButton::RewindAction() {
  GameConstants::isRewind = true;
  onTapAction();
  SaveManager::Instance().Rewind();
}

}  // namespace vym
