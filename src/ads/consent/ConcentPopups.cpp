#include "ads/consent/ConcentPopups.h"

#include "ads/VymAdHelper.h"
#include "ads/consent/CMPPopup.h"
#include "analytics/events/app/ConsentEvents.h"
#include "state/GameConstants.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

void ConcentPopups::HandleConcentPopups() {
  if (!std::exchange(*concentPopupsHandled, true)) GoOn();
}

void ConcentPopups::GoOn() {
  if (std::exchange(*GameConstants::CMPRequestedThisSession, true)) {
    return VymAdHelper::Instance().InitSDK(GoogleCMPHandler::GetConsent());
  }
  isWaiting = true;
  if (!GoogleCMPHandler::CONSENT_REQUESTED) ShowOneTimeCMPPopup();
  GoogleCMPHandler::Instance().SendRequest(GoogleCMPHandler::OnConsentCallback::Free(&OnResult));
}

void ConcentPopups::ShowOneTimeCMPPopup() {
  auto* popup = PopupManager::Instance().Open<CMPPopup>("CMPPopup");
  if (!popup) return;
  popup->SetInfo(Action::Free(&OnClosed));
  popup->Show();
}

// The player didn't wait: ads come without consent.
void ConcentPopups::OnClosed() {
  GoogleCMPHandler::ForceSetConsent(false);
  OnCMDRequestComplete();
}

void ConcentPopups::OnResult(ConsentResult result) {
  if (!GoogleCMPHandler::IsSettled(result)) {
    // The platform's own question lies over the screen now.
    if (auto* popup = PopupManager::Instance().GetPopupOfType<CMPPopup>()) popup->StepAside();
    return;
  }
  ConsentEvents::TriggerCMPEvents();
  OnCMDRequestComplete();
}

void ConcentPopups::OnCMDRequestComplete() {
  if (!std::exchange(*isWaiting, false)) return;
  Preferences::Flush();
  if (auto* popup = PopupManager::Instance().GetPopupOfType<CMPPopup>()) popup->ForceClose();
  GoOn();
}

}  // namespace vym
