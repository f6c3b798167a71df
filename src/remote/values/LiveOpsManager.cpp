#include "remote/values/LiveOpsManager.h"

#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "remote/values/VymRemoteConfigHelper.h"

using namespace engine;

namespace vym {

PerLaunch<Event<bool>> LiveOpsManager::onEventChanged;

void LiveOpsManager::Describe(Description<LiveOpsManager, Component>&) {}
REGISTER(LiveOpsManager);

void LiveOpsManager::Init() {
  UpdateData();
  Watch();
  Every(1, 1, {this, &LiveOpsManager::Watch});
  VymRemoteConfigHelper::OnRemoteConfigValuesProperFetched->Add({this, &LiveOpsManager::UpdateData});
}

// Once more when this launch's values have come, and no later.
void LiveOpsManager::UpdateData() {
  VymRemoteConfigHelper::OnRemoteConfigValuesProperFetched->Remove({this, &LiveOpsManager::UpdateData});
  data = VymRemoteConfigHelper::GetRemoteLiveOpsData();
  if (data && (!data->startDate() || !data->endDate())) {
    Log::Error("the event of story {} never comes: '{}' or '{}' is no date", data->storyID,
               data->startTimeStamp, data->endTimeStamp);
  }
}

bool LiveOpsManager::IsEventReady() const {
  if (!data) return false;
  auto start = data->startDate(), end = data->endDate();
  DateTime now = DateTime::Now();
  return start && end && *start <= now && now < *end;
}

void LiveOpsManager::Watch() {
  bool ready = IsEventReady();
  if (std::exchange(isEventEnabled, ready) != ready) onEventChanged->Raise(ready);
}

}  // namespace vym
