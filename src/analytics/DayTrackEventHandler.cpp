#include "analytics/DayTrackEventHandler.h"

#include "analytics/VymFireBaseHelper.h"
#include "engine/template/Describe.h"
#include "start/VymFirebaseInitialize.h"

using namespace engine;

namespace vym {

REGISTER(DayTrackEventHandler);
void DayTrackEventHandler::Describe(Description<DayTrackEventHandler, Component>& it) {}

void DayTrackEventHandler::Created() {
  VymFirebaseInitialize::OnPreGameInitComplete->Add({this, &DayTrackEventHandler::Init});
}

void DayTrackEventHandler::Init() {
  VymFirebaseInitialize::OnPreGameInitComplete->Remove({this, &DayTrackEventHandler::Init});
  std::string today = DateTime::Now().Date().ToString();
  if (current_day == today) return;
  current_day = today;
  VymFireBaseHelper::DaysCountEvent(DaysCounter);
  DaysCounter += 1;
}

}  // namespace vym
