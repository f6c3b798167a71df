/*
 * Hands out the files of a folder over HTTP and can stall or break off a transfer on demand. One
 * thread accepts connections and starts another for each, which reads a request, answers it and
 * closes. The test steers them through mood while they run.
 */
#pragma once

#include <atomic>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <sstream>
#include <string>
#include <thread>
#include <vector>

#include "engine/LocalPort.h"

// A web server on this machine that hands out a folder, and can get worse while somebody watches.
class FilmServer {
  // Declared before root, which refers into it.
  LocalPort port;

 public:
  enum class Mood { Serves, Stalls, Drops };

  explicit FilmServer(std::string folder) : folder(std::move(folder)) {
    doorman = std::thread(&FilmServer::Listen, this);
  }
  // The order matters: the flag frees stalled answers, shutting the port ends Accept, and once the
  // doorman is joined no more waiters are added while they are joined.
  ~FilmServer() {
    closes = true;
    port.Shut();
    doorman.join();
    for (std::thread& waiter : waiters) waiter.join();
  }

  const std::string& root = port.root;
  std::atomic<Mood> mood{Mood::Serves};
  // From this file on, whose name ends like that.
  std::string moodBeginsWith;

 private:
  void Listen() {
    while (true) {
      int connection = port.Accept();
      if (connection < 0) return;
      waiters.emplace_back([this, connection] {
        Answer(connection);
        close(connection);
      });
    }
  }

  void Answer(int connection) {
    std::string request;
    char piece[4096];
    while (request.find("\r\n\r\n") == request.npos) {
      ssize_t got = recv(connection, piece, sizeof piece, 0);
      if (got <= 0) return;
      request.append(piece, size_t(got));
    }
    // Expects a GET, whose path begins after four characters and ends at the next space.
    std::string path = request.substr(4, request.find(' ', 4) - 4);
    std::ifstream file(folder + path, std::ios::binary);
    if (!file) return Send(connection, "HTTP/1.0 404 Not Found\r\n\r\n");
    std::string bytes = (std::ostringstream() << file.rdbuf()).str();
    size_t size = bytes.size(), from = 0;
    if (size_t range = request.find("Range: bytes="); range != request.npos) {
      // The 13 characters of the header are skipped. Only the start counts: from 200 of 1000
      // bytes, 800 follow as "200-999/1000".
      from = std::min(size, size_t(std::atoll(&request[range + 13])));
    }
    Send(connection, "HTTP/1.0 206 Partial Content\r\nAccept-Ranges: bytes\r\nContent-Length: " +
                         std::to_string(size - from) + "\r\nContent-Range: bytes " + std::to_string(from) +
                         "-" + std::to_string(size - 1) + "/" + std::to_string(size) + "\r\n\r\n");
    // Names are compared as text, so numbers in them need equal lengths: "10" comes before "2".
    bool isMoody = !moodBeginsWith.empty() && path.substr(path.rfind('/') + 1) >= moodBeginsWith;
    constexpr size_t step = 8192;
    for (size_t at = from; at < size && !closes; at += step) {
      // The first piece of a file gets through in any mood; one resumed further on is held at
      // once.
      while (isMoody && at > 0 && mood == Mood::Stalls && !closes) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
      }
      if (isMoody && at > 0 && mood == Mood::Drops) return;
      Send(connection, std::string_view(bytes).substr(at, step));
    }
  }

  static void Send(int connection, std::string_view bytes) {
    // Without the flag, a listener who has left would end the process with a signal.
    send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
  }

  std::string folder;
  std::atomic<bool> closes{false};
  std::thread doorman;
  std::vector<std::thread> waiters;
};
