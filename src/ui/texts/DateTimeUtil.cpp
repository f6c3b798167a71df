#include "ui/texts/DateTimeUtil.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <limits>
#include <memory>

#include "engine/text/Numbers.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

void DateTimeUtil::SaveDate(const std::string& key, DateTime dateTime) {
  In(Store::Device).SetString(key, std::to_string(dateTime.ToUnix()));
}

DateTime DateTimeUtil::GetDate(const std::string& saveKey) {
  auto milliseconds = Numbers::ParseLong(In(Store::Device).GetString(saveKey, ""));
  return milliseconds ? DateTime::FromUnix(*milliseconds) : MinUtc();
}

double DateTimeUtil::GetTimeSpan(const std::string& saveKey, DateTime timeNow) {
  DateTime kept = GetDate(saveKey);
  return kept == MinUtc() ? std::numeric_limits<double>::lowest() : timeNow - kept;
}

std::optional<DateTime> DateTimeUtil::GetNetworkTime(const std::string& host, const std::string& port) {
  addrinfo wanted{.ai_socktype = SOCK_DGRAM}, *found = nullptr;
  if (getaddrinfo(host.c_str(), port.c_str(), &wanted, &found) != 0) return std::nullopt;
  std::unique_ptr<addrinfo, void (*)(addrinfo*)> address(found, &freeaddrinfo);
  int plain = socket(found->ai_family, SOCK_DGRAM, 0);
  if (plain < 0) return std::nullopt;
  auto close = [](int* socket) { ::close(*socket); };
  std::unique_ptr<int, decltype(close)> open(&plain, close);
  timeval longest{.tv_sec = 3, .tv_usec = 0};
  setsockopt(plain, SOL_SOCKET, SO_RCVTIMEO, &longest, sizeof longest);
  std::array<uint8_t, 48> packet{0x1B};  // version 3, a client asks
  // A connected socket takes answers only from whom it has asked.
  if (connect(plain, found->ai_addr, found->ai_addrlen) != 0) return std::nullopt;
  if (send(plain, packet.data(), packet.size(), 0) != ssize_t(packet.size())) return std::nullopt;
  bool whole = recv(plain, packet.data(), packet.size(), 0) == ssize_t(packet.size());
  if (!whole || (packet[0] & 7) != 4) return std::nullopt;  // 4: a server answers
  auto number = [&](size_t at) {
    return uint64_t(packet[at]) << 24 | uint64_t(packet[at + 1]) << 16 | uint64_t(packet[at + 2]) << 8 |
           packet[at + 3];
  };
  uint64_t milliseconds = number(40) * 1000 + (number(44) * 1000 >> 32);
  DateTime time = DateTime::FromUnix(int64_t(milliseconds) - 2208988800000);  // it counts from 1900
  return time.Year() >= 2020 && time.Year() < 2100 ? std::optional(time) : std::nullopt;
}

}  // namespace vym
