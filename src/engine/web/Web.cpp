#include "engine/web/Web.h"

#include "engine/app/App.h"
#include "engine/app/Background.h"
#include "engine/app/Log.h"
#include "engine/files/WholeFile.h"
#include "engine/web/CurlTransport.h"

namespace engine {

namespace {
struct State {
  std::shared_ptr<WebTransport> transport;
  std::vector<std::shared_ptr<WebExchange>> underWay;
  bool offline = false;
};
PerLaunch<State> state;

constexpr std::string_view fileScheme = "file://";
constexpr const char* noNetwork = "there is no network";

void ReadFile(const std::shared_ptr<WebExchange>& exchange) {
  auto answer = std::make_shared<WebAnswer>();
  auto read = [exchange, answer] {
    std::string path = exchange->address.substr(fileScheme.size());
    path.resize(std::min(path.find_first_of("?#"), path.size()));
    // Parts of addresses come from lists that were downloaded: none leads out of the folder.
    bool climbs = path.find("/../") != path.npos || path.ends_with("/..");
    std::error_code why;
    auto bytes = climbs ? std::nullopt : ReadWholeFile(path, why);
    if (!bytes) {
      *answer = {.status = 404, .error = "404 Not Found"};
    } else if (int64_t(bytes->size()) > exchange->sizeLimit) {
      *answer = {.error = "the answer is too large"};
    } else {
      exchange->received = exchange->expected = int64_t(bytes->size());
      *answer = {.status = 200, .bytes = std::move(*bytes)};
    }
  };
  Background::Run(read, [exchange, answer] { Web::Finish(exchange, std::move(*answer)); });
}
}  // namespace

void Web::Use(std::shared_ptr<WebTransport> transport) { state->transport = std::move(transport); }

void Web::SetOffline(bool offline) {
  state->offline = offline;
  if (!offline) return;
  for (const auto& exchange : std::vector(state->underWay)) {
    exchange->aborted = true;
    Finish(exchange, {.error = noNetwork});
  }
}

bool Web::IsOffline() { return state->offline; }

void Web::Send(const std::shared_ptr<WebExchange>& exchange) {
  state->underWay.push_back(exchange);
  if (state->offline) {
    App::Post([exchange] { Finish(exchange, {.error = noNetwork}); });
  } else if (exchange->address.starts_with(fileScheme)) {
    ReadFile(exchange);
  } else {
    if (!state->transport) state->transport = std::make_shared<CurlTransport>();
    state->transport->Send(exchange);
  }
}

void Web::Finish(const std::shared_ptr<WebExchange>& exchange, WebAnswer answer) {
  if (std::exchange(exchange->done, true)) return;
  std::erase(state->underWay, exchange);
  exchange->answer = std::move(answer);
  std::exchange(exchange->whenDone, {})();
}

void Web::Advance() {
  if (auto transport = state->transport) transport->Advance();
}

void Web::End() {
  for (const auto& exchange : state->underWay) exchange->aborted = true;
  state->underWay.clear();
  state->transport.reset();
}

}  // namespace engine
