#include "services/StandIn.h"

#include <limits>

#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/template/FieldText.h"
#include "engine/text/Numbers.h"

using namespace engine;

namespace services {

namespace {
struct Behaviour {
  Outcome outcome = Outcome::Success;
  double delay = 0;
};

Behaviour Of(const std::string& service) {
  Behaviour behaviour;
  for (const std::string& word : SplitList(Settings::Text("service." + service), ' ')) {
    if (word == "fail") behaviour.outcome = Outcome::Failed;
    if (word == "cancel") behaviour.outcome = Outcome::Cancelled;
    if (word == "never") behaviour.delay = std::numeric_limits<double>::infinity();
    if (auto seconds = Numbers::ParseDouble(word)) behaviour.delay = *seconds;
  }
  return behaviour;
}

void AnswerAt(double due, std::function<void()> answer) {
  App::Post([due, answer = std::move(answer)] { Clock::Real() < due ? AnswerAt(due, answer) : answer(); });
}
}  // namespace

void StandIn::After(double seconds, std::function<void()> work) {
  AnswerAt(Clock::Real() + seconds, std::move(work));
}

Outcome StandIn::Now(const std::string& service) { return Of(service).outcome; }

void StandIn::Answer(const std::string& service, std::function<void(Outcome)> work) {
  auto [outcome, delay] = Of(service);
  After(delay, [work = std::move(work), outcome] { work(outcome); });
}

}  // namespace services
