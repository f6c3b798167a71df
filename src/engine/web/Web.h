#pragma once

#include <memory>

#include "engine/web/WebTransport.h"

namespace engine {

// Where all requests pass. Addresses that begin with file:// are read from the disk: a folder can stand in
// for a server, and the settings "server.rate" (bytes a second), "server.stallsAt" and "server.dropsAt"
// (after so many bytes), "server.refuses" and "server.damages" make it as bad as real ones.
class Web {
 public:
  // For this launch, in place of the network.
  static void Use(std::shared_ptr<WebTransport> transport);
  // Without a network all that is under way breaks off, and new requests fail.
  static void SetOffline(bool offline);
  static bool IsOffline();

  static void Send(const std::shared_ptr<WebExchange>& exchange);
  // What has come until now is kept, as far as it goes to the disk.
  static void BreakOff(const std::shared_ptr<WebExchange>& exchange, const std::string& why);
  static void Finish(const std::shared_ptr<WebExchange>& exchange, WebAnswer answer);
  // By the app, once a frame and at its end.
  static void Advance();
  static void End();
};

}  // namespace engine
