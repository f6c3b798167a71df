#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>

// A port of this machine where a test's own server listens.
class LocalPort {
 public:
  LocalPort() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof(address);
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 8);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    root = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
  }
  ~LocalPort() { close(listener); }

  // The next connection; negative once the port is shut.
  int Accept() const { return accept(listener, nullptr, nullptr); }
  void Shut() const { shutdown(listener, SHUT_RDWR); }

  std::string root;

 private:
  int listener = socket(AF_INET, SOCK_STREAM, 0);
};
