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
  Answer(std::move(exchange), std::move(script));
}

void ScriptedWeb::Answer(std::shared_ptr<WebExchange> exchange, Script script) {
  double now = Clock::Real(), begun = now + script.delay;
  transfers.push_back({std::move(exchange), std::move(script), begun, begun, now});
}

WebAnswer ScriptedWeb::Begun(const WebExchange& exchange) const {
  for (const Transfer& transfer : transfers) {
    const Script& script = transfer.script;
    if (transfer.exchange.get() == &exchange)
      return {.headers = script.headers, .bytes = script.bytes.substr(0, size_t(transfer.come))};
  }
  return {};
}

void ScriptedWeb::Advance() {
  // An answer may send the next request.
  std::vector<Transfer> now = std::exchange(transfers, {});
  std::erase_if(now, [this](Transfer& transfer) { return Advance(transfer); });
  transfers.insert(transfers.begin(), std::make_move_iterator(now.begin()),
                   std::make_move_iterator(now.end()));
}

bool ScriptedWeb::Advance(Transfer& transfer) {
  auto& [exchange, script, begun, looked, lastByte, allCome] = transfer;
  if (exchange->aborted) return true;
  auto finish = [&](WebAnswer answer) {
    Web::Finish(exchange, std::move(answer));
    return true;
  };
  auto breakOff = [&, &come = allCome](const char* why) {
    return finish({.error = why, .headers = script.headers, .bytes = script.bytes.substr(0, size_t(come))});
  };
  double now = Clock::Real();
  if (now >= begun) {
    if (!script.error.empty()) return finish({.error = script.error});
    int64_t size = int64_t(script.bytes.size());
    int64_t most = script.stallsAt >= 0 ? std::min(size, script.stallsAt) : size;
    double more = script.rate > 0 ? (now - std::exchange(looked, now)) * script.rate : double(size);
    allCome = std::max(allCome, std::min(double(most), allCome + more));
    auto come = int64_t(allCome);
    if (exchange->begun + come > exchange->sizeLimit) {
      return finish({.error = "the answer is too large", .isTooLarge = true});
    }
    if (exchange->received.exchange(come) != come) lastByte = now;
    exchange->expected = size;
    if (script.dropsAt >= 0 && come >= script.dropsAt) return breakOff("the connection broke");
    if (come == size) {
      std::string error = script.status >= 400 ? std::to_string(script.status) : "";
      return finish({script.status, error, script.headers, script.bytes});
    }
  }
  if (now - lastByte >= exchange->idleLimit) return breakOff("nothing came for too long");
  return false;
}

}  // namespace engine
