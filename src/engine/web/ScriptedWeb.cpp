#include "engine/web/ScriptedWeb.h"

#include "engine/app/Clock.h"
#include "engine/web/Web.h"

namespace engine {

void ScriptedWeb::Send(std::shared_ptr<WebExchange> exchange) {
  Script script{.status = 404};
  for (const auto& [part, known] : scripts) {
    if (exchange->address.find(part) != std::string::npos) script = known;
  }
  asked.push_back(exchange);
  transfers.push_back({std::move(exchange), std::move(script), Clock::Real(), Clock::Real()});
}

void ScriptedWeb::Advance() {
  // An answer may send the next request.
  std::vector<Transfer> now = std::exchange(transfers, {});
  std::erase_if(now, [this](Transfer& transfer) { return Advance(transfer); });
  transfers.insert(transfers.begin(), std::make_move_iterator(now.begin()),
                   std::make_move_iterator(now.end()));
}

bool ScriptedWeb::Advance(Transfer& transfer) {
  auto& [exchange, script, begun, lastByte] = transfer;
  if (exchange->aborted) return true;
  auto finish = [&](WebAnswer answer) {
    Web::Finish(exchange, std::move(answer));
    return true;
  };
  double now = Clock::Real(), passed = now - begun - script.delay;
  if (passed >= 0) {
    if (!script.error.empty()) return finish({.error = script.error});
    int64_t size = int64_t(script.bytes.size());
    int64_t come = script.rate > 0 ? std::min(size, int64_t(passed * script.rate)) : size;
    if (script.stallsAt >= 0) come = std::min(come, script.stallsAt);
    if (come > exchange->sizeLimit) return finish({.error = "the answer is too large"});
    if (exchange->received.exchange(come) != come) lastByte = now;
    exchange->expected = size;
    if (script.dropsAt >= 0 && come >= script.dropsAt) return finish({.error = "the connection broke"});
    if (come == size) {
      std::string error = script.status >= 400 ? std::to_string(script.status) : "";
      return finish({script.status, error, script.headers, script.bytes});
    }
  }
  if (now - lastByte >= exchange->idleLimit) return finish({.error = "nothing came for too long"});
  return false;
}

}  // namespace engine
