#include "engine/web/WebRequest.h"

#include "engine/template/FieldText.h"
#include "engine/text/Letters.h"
#include "engine/web/Web.h"

namespace engine {

WebRequest WebRequest::Get(const std::string& address) {
  WebRequest request;
  request.exchange = std::make_shared<WebExchange>();
  request.exchange->address = address;
  return request;
}

WebRequest WebRequest::Post(const std::string& address, const std::map<std::string, std::string>& form) {
  WebRequest request = Get(address);
  request.exchange->method = "POST";
  request.exchange->body = Letters::WriteForm(form);
  request.SetHeader("Content-Type", "application/x-www-form-urlencoded");
  return request;
}

WebRequest& WebRequest::SetHeader(const std::string& name, const std::string& value) {
  // A line break would begin another header.
  auto line = [](std::string text) {
    std::erase_if(text, [](char c) { return c == '\r' || c == '\n'; });
    return text;
  };
  exchange->headers.emplace_back(line(name), line(value));
  return *this;
}

WebRequest& WebRequest::SetIdleLimit(double seconds) {
  exchange->idleLimit = seconds;
  return *this;
}

WebRequest& WebRequest::SetSizeLimit(int64_t bytes) {
  exchange->sizeLimit = bytes;
  return *this;
}

WebRequest& WebRequest::SaveTo(const std::string& path) {
  std::error_code none;
  auto size = std::filesystem::file_size(path, none);
  exchange->path = path;
  if (none || size == 0) return *this;
  exchange->begun = int64_t(size);
  return SetHeader("Range", fmt::format("bytes={}-", size));
}

void WebRequest::Send(Action whenDone) {
  if (!exchange || std::exchange(exchange->sent, true)) return;
  exchange->whenDone = std::move(whenDone);
  Web::Send(exchange);
}

void WebRequest::Abort() {
  if (!exchange || exchange->done) return;
  exchange->whenDone = {};
  Web::BreakOff(exchange, "aborted");
}

std::string WebRequest::Header(std::string_view name) const {
  if (!IsDone()) return "";
  auto found = exchange->answer.headers.find(Letters::Lower(name));
  return found == exchange->answer.headers.end() ? "" : found->second;
}

float WebRequest::Progress() const {
  if (!exchange || exchange->done) return IsGood() ? 1 : 0;
  int64_t begun = exchange->begun, expected = exchange->expected;
  return expected > 0 ? std::min(1.f, float(double(begun + exchange->received) / double(begun + expected)))
                      : 0;
}

}  // namespace engine
