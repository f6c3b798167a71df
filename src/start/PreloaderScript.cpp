#include "start/PreloaderScript.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/app/LaunchEvents.h"
#include "analytics/events/app/NetworkEvents.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void PreloaderScript::Describe(Description<PreloaderScript, Component>&) {}
REGISTER(PreloaderScript);

void PreloaderScript::Started() {
  VymFirebaseInitialize::OnPreGameInitComplete->Add({this, &PreloaderScript::LaunchPreloader});
}

void PreloaderScript::Day::SetToday() const {
  DateTime now = DateTime::Now();
  date = now.Day();
  month = now.Month();
  year = now.Year();
}

int PreloaderScript::Day::DaysAgo() const {
  auto day = DateTime::Of(year, month, date);
  return day ? DateTime::Now().DaysSince(*day) : 0;
}

void PreloaderScript::LaunchPreloader() {
  GameConstants::sessionCount += 1;
  int count = GameConstants::sessionCount;
  VymFireBaseHelper::LogFireBaseEvent(
      "app_open", {{"version", DynamicConstants::AppVersion()}, {"session_count", count}});
  NetworkEvents::InternetFirebaseEvents();
  VymFireBaseHelper::LogFireBaseEvent("session_count", {{"count", count}});
  VymFireBaseHelper::UserProperty("session_count", count);
  InitInstallEvents();
  CountDays();
  VymFireBaseHelper::LogFireBaseEvent("internet_game_start",
                                      {{"status", int(GameConstants::NetAvailable())}});
}

void PreloaderScript::InitInstallEvents() {
  int version = DynamicConstants::ClientGameVersion();
  if (firstInstall.Exists()) {
    if (!(*GameConstants::ContinuePlayingList).empty()) GameConstants::FTUEvents = 0;
    if (updatedVersionforEvent.Exists()) {
      LaunchEvents::TrackUserEvent(updatedVersionforEvent < version ? "updated_user" : "returning_user");
    }
  } else {
    firstInstall = 1;
    GameConstants::FTUEvents = 1;
    installed.SetToday();
    VymFireBaseHelper::LogFireBaseEvent("install_day", {"day_count", DateTime::Now().ToString("MM/dd/yyyy")},
                                        false);
    LaunchEvents::TrackUserEvent("new_user");
  }
  if (updatedVersionforEvent < version) updatedVersionforEvent = version;
}

void PreloaderScript::CountDays() {
  GameConstants::daysSinceInstall = installed.DaysAgo();
  VymFireBaseHelper::LogFireBaseEvent("install_day_count", {"count", GameConstants::daysSinceInstall}, false);
  int inARow = 1;
  if (consecutivedaysplayed.Exists()) {
    int days = lastplay.DaysAgo();
    VymFireBaseHelper::UserProperty("days_since_lastplay", days);
    if (days == 0 || days == 1) inARow = consecutivedaysplayed + days;
  }
  lastplay.SetToday();
  consecutivedaysplayed = inARow;
  VymFireBaseHelper::UserProperty("consec_days_played", inARow);
}

}  // namespace vym
