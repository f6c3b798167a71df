#include "rewards/entries/RewardReddotStatus.h"

#include "analytics/events/RewardEvents.h"
#include "engine/template/Describe.h"
#include "remote/values/ServerTimeManager.h"
#include "rewards/hub/RewardGame.h"

using namespace engine;

namespace vym {

void RewardReddotStatus::Describe(Description<RewardReddotStatus, Component>& it) {
  it.Fields(FIELD(dot), FIELD(enableEvent));
}
REGISTER(RewardReddotStatus);

void RewardReddotStatus::Enabled() { Every(1, 1, {this, &RewardReddotStatus::Check}); }

void RewardReddotStatus::UpdateState(bool tellAnyway) {
  bool ready = RewardGame::RewardsAvailable(), changed = ready != dot->IsActive();
  if (enableEvent && (changed || (ready && tellAnyway))) TriggerEvent(ready ? "yes" : "no");
  dot->SetActive(ready);
}

// Several dots change at once: one of them tells it.
void RewardReddotStatus::TriggerEvent(const std::string& type) {
  int64_t now = ServerTimeManager::NOW();
  if (now - lastTriggerTime <= 1000) return;
  lastTriggerTime = now;
  RewardEvents::TriggerRewardsRedDotEvents(type);
}

}  // namespace vym
