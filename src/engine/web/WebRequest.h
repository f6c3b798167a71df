#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/tree/Task.h"
#include "engine/web/WebTransport.h"

namespace engine {

// A question to a server:
//   WebRequest list = WebRequest::Get(Settings::Address("contentServer") + "/stories.json");
//   co_await list;
//   if (list.IsGood()) Show(list.Bytes());
// Copies are the same request.
class WebRequest {
 public:
  WebRequest() = default;
  static WebRequest Get(const std::string& address);
  static WebRequest Post(const std::string& address, const std::map<std::string, std::string>& form);

  WebRequest& SetHeader(const std::string& name, const std::string& value);
  // Given up when nothing came for so many seconds, or when more comes than that.
  WebRequest& SetIdleLimit(double seconds);
  WebRequest& SetSizeLimit(int64_t bytes);

  // The answer goes into this file as it comes. What an earlier try has left there is not asked for again.
  WebRequest& SaveTo(const std::string& path);

  // Awaiting a request sends it too. The action runs once it is over, not when it was aborted.
  void Send(Action whenDone = {});
  void Abort();
  auto operator co_await() {
    Send();
    return Until([exchange = exchange] { return !exchange || exchange->done; });
  }

  bool IsDone() const { return exchange && exchange->done; }
  bool IsGood() const { return IsDone() && exchange->answer.error.empty(); }
  // No whole answer came.
  bool IsNetworkError() const { return IsDone() && exchange->answer.status == 0; }
  // The server refused.
  bool IsHttpError() const { return IsDone() && exchange->answer.status >= 400; }
  int Status() const { return exchange->answer.status; }
  const std::string& Error() const { return exchange->answer.error; }
  // Empty when the answer has no such header.
  std::string Header(std::string_view name) const;
  const std::string& Bytes() const { return exchange->answer.bytes; }
  // From 0 to 1, as far as the server tells the size.
  float Progress() const;
  int64_t ReceivedBytes() const { return exchange ? exchange->received.load() : 0; }

 private:
  std::shared_ptr<WebExchange> exchange;
};

}  // namespace engine
