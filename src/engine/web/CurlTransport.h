#pragma once

#include <memory>

#include "engine/web/WebTransport.h"

namespace engine {

// The network. All requests share one thread.
class CurlTransport final : public WebTransport {
 public:
  CurlTransport();
  ~CurlTransport() override;
  void Send(std::shared_ptr<WebExchange> exchange) override;

 private:
  struct Loop;
  std::unique_ptr<Loop> loop;
};

}  // namespace engine
