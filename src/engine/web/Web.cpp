#include "engine/web/Web.h"

#include "engine/app/App.h"
#include "engine/app/Background.h"
#include "engine/app/Settings.h"
#include "engine/files/FreeSpace.h"
#include "engine/files/WholeFile.h"
#include "engine/text/Numbers.h"
#include "engine/web/CurlTransport.h"
#include "engine/web/ScriptedWeb.h"

namespace engine {

namespace {
struct State {
  std::shared_ptr<WebTransport> transport;
  ScriptedWeb folders;  // that stand in for servers
  std::vector<std::shared_ptr<WebExchange>> underWay;
  bool offline = false;
};
PerLaunch<State> state;

constexpr std::string_view fileScheme = "file://";
constexpr const char* noNetwork = "there is no network";
constexpr const char* noRoom = "there is no room for it";

// They can be as bad as real ones: these settings count while something comes, too.
void Behave(ScriptedWeb::Script& server) {
  server.rate = Settings::Number("server.rate");
  server.stallsAt = int64_t(Settings::Number("server.stallsAt", -1));
  server.dropsAt = int64_t(Settings::Number("server.dropsAt", -1));
}

void ReadFile(const std::shared_ptr<WebExchange>& exchange) {
  auto answer = std::make_shared<ScriptedWeb::Script>();
  auto read = [exchange, answer] {
    std::string path = exchange->address.substr(fileScheme.size());
    path.resize(std::min(path.find_first_of("?#"), path.size()));
    // Parts of addresses come from lists that were downloaded: none leads out of the folder.
    bool climbs = path.find("/../") != path.npos || path.ends_with("/..");
    std::error_code why;
    auto bytes = climbs ? std::nullopt : ReadWholeFile(path, why);
    if (!bytes) {
      answer->status = 404;
      return;
    }
    answer->bytes = std::move(*bytes);
    // The rest of what was begun before.
    for (const auto& [name, value] : exchange->headers) {
      auto first = name == "Range" ? Numbers::ParseInt(value.substr(6, value.size() - 7)) : std::nullopt;
      if (!first || size_t(*first) >= answer->bytes.size()) continue;
      answer->status = 206;
      answer->headers["content-range"] = fmt::format("bytes {}-/*", *first);
      answer->bytes.erase(0, size_t(*first));
    }
  };
  Background::Run(read, [exchange, answer] {
    if (Settings::Flag("server.refuses")) answer->error = "the server refuses";
    if (Settings::Flag("server.damages") && !answer->bytes.empty())
      answer->bytes[answer->bytes.size() / 2] ^= 1;
    Behave(*answer);
    state->folders.Answer(exchange, std::move(*answer));
    state->folders.Advance();
  });
}
}  // namespace

void Web::Use(std::shared_ptr<WebTransport> transport) { state->transport = std::move(transport); }

void Web::SetOffline(bool offline) {
  state->offline = offline;
  if (!offline) return;
  for (const auto& exchange : std::vector(state->underWay)) BreakOff(exchange, noNetwork);
}

void Web::BreakOff(const std::shared_ptr<WebExchange>& exchange, const std::string& why) {
  WebAnswer begun = state->folders.Begun(*exchange);
  begun.error = why;
  exchange->aborted = true;
  Finish(exchange, std::move(begun));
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

bool WebExchange::Keep(const WebAnswer& head, std::string_view bytes) {
  if (head.status >= 400) return true;  // a refusal is no part of the file
  std::error_code none;
  if (!file) {
    if (!head.GoesOn()) begun = 0;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), none);
    std::FILE* opened = std::fopen(path.c_str(), begun > 0 ? "r+b" : "wb");
    if (!opened) return false;
    file = {opened, &std::fclose};
    std::setvbuf(opened, nullptr, _IONBF, 0);  // the next try asks how much is there
    fseeko(opened, begun, SEEK_SET);
  }
  if (std::fwrite(bytes.data(), 1, bytes.size(), file.get()) == bytes.size()) return true;
  file.reset();
  std::filesystem::remove(path, none);  // saves need the room that is left
  return false;
}

void Web::Finish(const std::shared_ptr<WebExchange>& exchange, WebAnswer answer) {
  if (std::exchange(exchange->done, true)) return;
  std::erase(state->underWay, exchange);
  if (!exchange->path.empty()) {
    std::string bytes = std::exchange(answer.bytes, {});
    bool hasRoom = int64_t(bytes.size()) <= FreeSpace();
    if (!bytes.empty() && !(hasRoom && exchange->Keep(answer, bytes))) answer.error = noRoom;
    std::error_code none;
    if (answer.isTooLarge) std::filesystem::remove(exchange->path, none);
  }
  exchange->answer = std::move(answer);
  std::exchange(exchange->whenDone, {})();
}

void Web::Advance() {
  if (auto transport = state->transport) transport->Advance();
  state->folders.ChangeAll(Behave);
  state->folders.Advance();
}

void Web::End() {
  for (const auto& exchange : state->underWay) exchange->aborted = true;
  state->underWay.clear();
  state->transport.reset();
}

}  // namespace engine
