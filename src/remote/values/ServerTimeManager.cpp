#include "remote/values/ServerTimeManager.h"

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "services/Network.h"
#include "services/TimeService.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void ServerTimeManager::Describe(Description<ServerTimeManager, Component>&) {}
REGISTER(ServerTimeManager);

void ServerTimeManager::Init() {
  connectionRetries = 0;
  Fetch();
}

void ServerTimeManager::Fetch() { services::TimeService::Ask({this, &ServerTimeManager::OnAnswer}); }

void ServerTimeManager::OnAnswer(std::optional<int64_t> time) {
  if (time) {
    Set(*time);
    actual = true;
    OnFetchServerTime->Raise(*time);
  } else if (services::Network::Reachable() && connectionRetries < m_maxRetries) {
    ++connectionRetries;
    Fetch();
  } else {
    Set(Clock::WallMilliseconds());
  }
}

void ServerTimeManager::Set(int64_t time) {
  m_now = time;
  setAt = Clock::Real();
  initialized = true;
}

// The real clock, whole milliseconds at a time: what is left over counts in the next frame.
void ServerTimeManager::DoUpdate() {
  if (!initialized) return;
  auto passed = int64_t((Clock::Real() - setAt) * 1000);
  m_now += passed;
  setAt += double(passed) / 1000;
}

void ServerTimeManager::UpdateNowTime() {
  if (actual) return;
  connectionRetries = 0;
  Fetch();
}

void ServerTimeManager::OnApplicationFocus(bool hasFocus) {
  if (hasFocus) {
    UpdateNowTime();
  } else {
    actual = false;
  }
}

// The other way round than the focus: the time is asked for when the app is left, and stops being actual when
// it comes back, so that the focus that follows asks again.
void ServerTimeManager::OnApplicationPause(bool isPause) {
  if (isPause) {
    UpdateNowTime();
  } else {
    actual = false;
  }
}

int64_t ServerTimeManager::NOW() {
  ServerTimeManager* manager = *GameManager::serverTimeManager;
  bool isKnown = manager && manager->initialized;
  return !isKnown || GameConstants::UseDateCheat ? Clock::WallMilliseconds() : manager->m_now;
}

bool ServerTimeManager::IsActualTimeSet() {
  ServerTimeManager* manager = *GameManager::serverTimeManager;
  return manager && manager->actual;
}

}  // namespace vym
