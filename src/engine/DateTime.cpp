#include "engine/DateTime.h"

#include <chrono>
#include <cstdio>

#include "engine/Clock.h"

namespace engine {

using namespace std::chrono;

static sys_time<std::chrono::milliseconds> TimeOf(DateTime date) {
  return sys_time<std::chrono::milliseconds>(std::chrono::milliseconds(date.ToUnix()));
}

std::optional<DateTime> DateTime::Of(int year, int month, int day, int hour, int minute, int second) {
  year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                      std::chrono::day(unsigned(day))};
  bool exists = year >= 1 && year <= 9999 && date.ok() && hour >= 0 && hour < 24 && minute >= 0 &&
                minute < 60 && second >= 0 && second < 60;
  if (!exists) return std::nullopt;
  auto time = sys_days(date) + hours(hour) + minutes(minute) + seconds(second);
  return DateTime(duration_cast<std::chrono::milliseconds>(time.time_since_epoch()).count());
}

DateTime DateTime::UtcNow() { return DateTime(Clock::WallMilliseconds()); }

DateTime DateTime::Now() {
  int64_t utc = Clock::WallMilliseconds();
  return DateTime(utc + int64_t(Clock::ZoneMinutes(utc)) * 60000);
}

DateTime DateTime::Date() const {
  return DateTime(
      duration_cast<std::chrono::milliseconds>(floor<days>(TimeOf(*this)).time_since_epoch()).count());
}

std::string DateTime::ToString() const {
  auto day = floor<days>(TimeOf(*this));
  year_month_day date(day);
  hh_mm_ss time(floor<seconds>(TimeOf(*this) - day));
  return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02}", unsigned(date.month()), unsigned(date.day()),
                     int(date.year()), time.hours().count(), time.minutes().count(), time.seconds().count());
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  int year, month, day, hour, minute, second, length = 0;
  std::string whole(text);
  int read = std::sscanf(whole.c_str(), "%2d/%2d/%4d %2d:%2d:%2d%n", &month, &day, &year, &hour, &minute,
                         &second, &length);
  if (read != 6 || size_t(length) != text.size()) return std::nullopt;
  return Of(year, month, day, hour, minute, second);
}

}  // namespace engine
