#include "browse/home/BUDManager.h"

#include "analytics/events/HomeEvents.h"
#include "rewards/hub/RewardsPopup.h"

namespace vym {

void BUDManager::OnRewards(const std::string& source) {
  RewardsPopup::Open(source);
  HomeEvents::BUDevents("tap", source, "REWARDS");
}

}  // namespace vym
