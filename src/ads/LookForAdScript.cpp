#include "ads/LookForAdScript.h"

#include "ads/VymAdHelper.h"
#include "analytics/events/app/AdEvents.h"
#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"

using namespace engine;

namespace vym {

void LookForAdScript::Describe(Description<LookForAdScript, Popup>& it) {
  it.Fields(FIELD(SpinPanel), FIELD(TryAgainPanel))
      .Operations(OPERATION(Retry), OPERATION(onCancelButton), OPERATION(onOkayButton),
                  OPERATION(OnCloseButton));
}
REGISTER(LookForAdScript);

void LookForAdScript::SetInfo(const std::string& sPlacement, const std::string& loc, Action _search) {
  placement = sPlacement;
  location = loc;
  search = std::move(_search);
}

void LookForAdScript::Show() {
  Popup::Show();
  Search();
}

void LookForAdScript::Search() {
  TryAgainPanel->SetActive(false);
  SpinPanel->SetActive(true);
  startedAt = Clock::Game();
  timer.Stop();
  timer = After(DynamicConstants::lookForAdTime, {this, &LookForAdScript::OnTimeUp});
  Tell("shown");
  search();
}

bool LookForAdScript::IsLooking() const { return SpinPanel->IsActive() && Clock::Game() - startedAt >= 1; }

void LookForAdScript::OnTimeUp() {
  timer.Stop();
  VymAdHelper::TryCount += 1;
  SpinPanel->SetActive(false);
  TryAgainPanel->SetActive(true);
  Tell("shown");
}

void LookForAdScript::Retry() {
  Tell("yes");
  Search();
}

void LookForAdScript::Leave(const std::string& action) {
  if (std::exchange(isOver, true)) return;
  Tell(action);
  Popup::Close();
}

void LookForAdScript::Tell(const std::string& action) const {
  if (SpinPanel->IsActive()) {
    AdEvents::TriggerLookingForAdsEvents(placement, location, action);
  } else {
    AdEvents::TriggerAdNotFoundEvents(placement, location, action, VymAdHelper::TryCount);
  }
}

}  // namespace vym
