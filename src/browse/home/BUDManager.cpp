#include "browse/home/BUDManager.h"

#include "analytics/VymFirebaseConstants.h"
#include "ui/popups/PopupManager.h"

namespace vym {

void BUDManager::OnRewards(const std::string& source) {
  if (Popup* hub = PopupManager::Instance().GetPopup("RewardsPopup")) hub->Show();
  VymFirebaseConstants::BUDevents("tap", source, "REWARDS");
}

}  // namespace vym
