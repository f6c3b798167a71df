#include "browse/home/BUDManager.h"

#include "analytics/VymFirebaseConstants.h"
#include "rewards/hub/RewardsPopup.h"

namespace vym {

void BUDManager::OnRewards(const std::string& source) {
  RewardsPopup::Open(source);
  VymFirebaseConstants::BUDevents("tap", source, "REWARDS");
}

}  // namespace vym
