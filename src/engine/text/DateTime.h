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
  // The device's own time of a date in UTC. "Not yet" and "never" stay what they are.
  DateTime ToLocal() const;

  int Year() const { return Parts().year; }
  int Month() const { return Parts().month; }
  int Day() const { return Parts().day; }
  int Hour() const { return Parts().hour; }
  int Minute() const { return Parts().minute; }
  int Second() const { return Parts().second; }
  // 0 is Sunday.
  int DayOfWeek() const;
  // The same day at midnight.
  DateTime Date() const;
  // Midnights since that date; negative when it is later.
  int DaysSince(DateTime earlier) const;

  // "03/07/2025 14:05:09": month first, on every device.
  std::string ToString() const { return ToString("MM/dd/yyyy HH:mm:ss"); }
  // "yyyy-MM-dd", "yyyy-MM-ddTHH:mm:ss.fffZ": each of yyyy MM dd HH mm ss fff where it stands.
  std::string ToString(std::string_view format) const;
  // "03/07/2025", "2025-3-7", each also with "14:05", "14:05:09" or "2:05 PM" after a blank or T; "Z" and
  // "+02:00" give UTC.
  static std::optional<DateTime> Parse(std::string_view text);
  // For dates that are meant in the device's own time: what names a zone becomes that.
  static std::optional<DateTime> ParseLocal(std::string_view text);

  // Past the first or last date it stays there.
  DateTime AddSeconds(double seconds) const;
  DateTime AddMinutes(double minutes) const { return AddSeconds(minutes * 60); }
  DateTime AddHours(double hours) const { return AddSeconds(hours * 3600); }
  DateTime AddDays(double days) const { return AddSeconds(days * 86400); }
  // In seconds.
  friend constexpr double operator-(DateTime a, DateTime b) {
    return double(a.milliseconds - b.milliseconds) / 1000;
  }
  friend constexpr auto operator<=>(DateTime, DateTime) = default;

 private:
  struct Calendar {
    int year, month, day, hour, minute, second, millisecond;
  };
  static std::optional<DateTime> Parse(std::string_view text, bool& hasZone);
  Calendar Parts() const;
  explicit constexpr DateTime(int64_t milliseconds) : milliseconds(milliseconds) {}
  int64_t milliseconds = -62135596800000;
};

// A span as "hh:mm:ss" or "mm:ss", without the days and hours that the format leaves out: 60 minutes as
// "mm:ss" are 00:00.
std::string SpanText(double seconds, std::string_view format);

}  // namespace engine
