#pragma once

#include <atomic>
#include <cstdint>
#include <cstdio>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/tree/Action.h"

namespace engine {

struct WebAnswer {
  int status = 0;                              // of HTTP; 0 when no whole answer came
  std::string error;                           // empty when all is well
  std::map<std::string, std::string> headers;  // names in small letters
  std::string bytes;
  bool isTooLarge = false;

  // Some servers send all of a file again.
  bool GoesOn() const { return headers.contains("content-range"); }
};

// A request on its way. Who carries it only reads what is asked and counts what comes.
struct WebExchange {
  std::string method = "GET", address, body;
  std::vector<std::pair<std::string, std::string>> headers;
  double idleLimit = 30;
  int64_t sizeLimit = 8 << 20;  // of the unpacked answer

  // Where the answer goes as it comes, behind what an earlier try has brought; empty: into memory.
  std::string path;
  std::shared_ptr<std::FILE> file;
  // False when the disk refuses.
  bool Keep(const WebAnswer& head, std::string_view bytes);

  std::atomic<int64_t> begun{0}, received{0}, expected{0};
  std::atomic<bool> aborted{false};

  bool sent = false, done = false;
  WebAnswer answer;
  Action whenDone;
};

// What carries requests: the network, or a script in tests.
class WebTransport {
 public:
  virtual ~WebTransport() = default;
  // Ends with one call of Web::Finish on the main thread, unless the exchange is aborted.
  virtual void Send(std::shared_ptr<WebExchange> exchange) = 0;
  // Once a frame.
  virtual void Advance() {}
};

}  // namespace engine
