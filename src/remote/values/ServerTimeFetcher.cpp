#include "remote/values/ServerTimeFetcher.h"

#include "engine/template/Describe.h"
#include "engine/tree/Node.h"
#include "remote/values/ServerTimeManager.h"
#include "start/GameManager.h"

using namespace engine;

namespace vym {

void ServerTimeFetcher::Describe(Description<ServerTimeFetcher, Component>&) {}
REGISTER(ServerTimeFetcher);

void ServerTimeFetcher::FetchServerDate(Action action) {
  onFetchDate = std::move(action);
  node->SetActive(true);
  Start(Retry());
}

Task ServerTimeFetcher::Retry() {
  for (int tries = 0; tries < 2; ++tries) {
    if (*GameManager::serverTimeManager) (*GameManager::serverTimeManager)->UpdateNowTime();
    co_await Seconds(5);
  }
  node->SetActive(false);
}

void ServerTimeFetcher::Enabled() {
  ServerTimeManager::OnFetchServerTime->AddOnce({this, &ServerTimeFetcher::OnTime});
}

void ServerTimeFetcher::Disabled() {
  StopTasks();
  ServerTimeManager::OnFetchServerTime->Remove({this, &ServerTimeFetcher::OnTime});
}

void ServerTimeFetcher::OnTime(int64_t) {
  node->SetActive(false);
  onFetchDate();
}

}  // namespace vym
