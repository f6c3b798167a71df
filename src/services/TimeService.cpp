#include "services/TimeService.h"

#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/files/Record.h"
#include "engine/web/WebRequest.h"
#include "services/Network.h"
#include "services/StandIn.h"

using namespace engine;

namespace services {

namespace {
struct ServerClockStruct {
  int64_t currentDateTime = 0;
  RECORD(currentDateTime)
};

std::optional<int64_t> Plausible(int64_t milliseconds) {
  constexpr int64_t year2020 = 1577836800000, year2100 = 4102444800000;
  return milliseconds > year2020 && milliseconds < year2100 ? std::optional(milliseconds) : std::nullopt;
}
}  // namespace

void TimeService::Ask(Answer answer) {
  std::string address = Settings::Address("timeService");
  bool answers = Network::Reachable() && StandIn::Now("time") == Outcome::Success;
  if (!answers || address.empty()) {
    App::Post([answer, answers] { answer(answers ? Plausible(Clock::WallMilliseconds()) : std::nullopt); });
    return;
  }
  auto request =
      std::make_shared<WebRequest>(WebRequest::Get(address + "/feeds/utcnow?e=1").SetSizeLimit(1000));
  request->Send(Action::Free(
      [](std::shared_ptr<WebRequest> request, Answer answer) {
        auto clock = request->IsGood() ? ParseRecord<ServerClockStruct>(request->Bytes()) : std::nullopt;
        answer(clock ? Plausible(clock->currentDateTime) : std::nullopt);
      },
      request, answer));
}

}  // namespace services
