#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A calendar date with its time of day. Whether it is UTC or the device's own time is known to whoever made
// it: compare only dates of one kind.
class DateTime {
 public:
  // The smallest date, which stands for "not yet".
  constexpr DateTime() = default;
  // None when there is no such date.
  static std::optional<DateTime> Of(int year, int month, int day, int hour = 0, int minute = 0,
                                    int second = 0);
  static constexpr DateTime FromUnix(int64_t milliseconds) { return DateTime(milliseconds); }
  // The largest date, which stands for "never". As a text it is still the largest.
  static constexpr DateTime Max() { return DateTime(253402300799000); }
  static DateTime Now();
  static DateTime UtcNow();

  // Milliseconds since 1970, of a date in UTC.
  constexpr int64_t ToUnix() const { return milliseconds; }
  // The same day at midnight.
  DateTime Date() const;

  // "03/07/2025 14:05:09": month first, on every device.
  std::string ToString() const;
  static std::optional<DateTime> Parse(std::string_view text);

  constexpr DateTime AddSeconds(double seconds) const {
    return DateTime(milliseconds + int64_t(seconds * 1000));
  }
  // In seconds.
  friend constexpr double operator-(DateTime a, DateTime b) {
    return double(a.milliseconds - b.milliseconds) / 1000;
  }
  friend constexpr auto operator<=>(DateTime, DateTime) = default;

 private:
  explicit constexpr DateTime(int64_t milliseconds) : milliseconds(milliseconds) {}
  int64_t milliseconds = -62135596800000;
};

}  // namespace engine
