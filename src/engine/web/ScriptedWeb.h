#pragma once

#include <string>
#include <vector>

#include "engine/web/WebTransport.h"

namespace engine {

// A network that does as it is told, on the clock of the app:
//   auto web = std::make_shared<ScriptedWeb>();
//   web->On("story_3", {.bytes = bundle, .rate = 100'000, .dropsAt = 250'000});
//   Web::Use(web);
class ScriptedWeb final : public WebTransport {
 public:
  struct Script {
    std::string bytes;
    int status = 200;
    std::map<std::string, std::string> headers;  // names in small letters
    double delay = 0;                            // seconds before the first byte
    double rate = 0;                             // bytes a second; 0 is all at once
    int64_t stallsAt = -1;                       // nothing comes after so many bytes
    int64_t dropsAt = -1;                        // the connection breaks after so many
    std::string error;                           // there is no answer, and this is why
  };

  // For addresses that hold this text; the latest that fits counts. Others do not exist.
  void On(const std::string& part, Script script) { scripts.emplace_back(part, std::move(script)); }
  // What was asked so far, in order.
  const std::vector<std::shared_ptr<WebExchange>>& Asked() const { return asked; }

  // What has come of it.
  WebAnswer Begun(const WebExchange& exchange) const;
  // This very request.
  void Answer(std::shared_ptr<WebExchange> exchange, Script script);
  // A connection may get better or worse while something comes over it.
  template <class Change>
  void ChangeAll(const Change& change) {
    for (Transfer& transfer : transfers) change(transfer.script);
  }

  void Send(std::shared_ptr<WebExchange> exchange) override;
  void Advance() override;

 private:
  struct Transfer {
    std::shared_ptr<WebExchange> exchange;
    Script script;
    double begun, looked, lastByte;  // on the clock
    double come = 0;                 // bytes
  };
  // Whether it is over.
  bool Advance(Transfer& transfer);

  std::vector<std::pair<std::string, Script>> scripts;
  std::vector<std::shared_ptr<WebExchange>> asked;
  std::vector<Transfer> transfers;
};

}  // namespace engine
