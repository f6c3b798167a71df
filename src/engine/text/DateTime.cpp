#include "engine/text/DateTime.h"

#include <chrono>

#include "engine/app/Clock.h"
#include "engine/template/FieldText.h"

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
DateTime DateTime::Now() { return UtcNow().ToLocal(); }

DateTime DateTime::ToLocal() const {
  return *this == DateTime() || *this == Max() ? *this : AddMinutes(Clock::ZoneMinutes(milliseconds));
}

DateTime::Calendar DateTime::Parts() const {
  auto day = floor<days>(TimeOf(*this));
  year_month_day date(day);
  hh_mm_ss time(TimeOf(*this) - day);
  return {int(date.year()),
          int(unsigned(date.month())),
          int(unsigned(date.day())),
          int(time.hours().count()),
          int(time.minutes().count()),
          int(time.seconds().count()),
          int(time.subseconds().count())};
}

int DateTime::DayOfWeek() const { return int(weekday(floor<days>(TimeOf(*this))).c_encoding()); }

DateTime DateTime::Date() const { return *Of(Year(), Month(), Day()); }

int DateTime::DaysSince(DateTime earlier) const {
  return int((floor<days>(TimeOf(*this)) - floor<days>(TimeOf(earlier))).count());
}

DateTime DateTime::AddSeconds(double seconds) const {
  double sum = double(milliseconds) + std::round(seconds * 1000);
  return DateTime(int64_t(std::clamp(sum, double(DateTime().milliseconds), double(Max().milliseconds))));
}

namespace {
// The parts of a format by their letters; what is none stands for itself.
using FormatPart = std::pair<std::string_view, int>;

std::string Fill(std::string_view format, std::initializer_list<FormatPart> parts) {
  std::string text;
  while (!format.empty()) {
    auto part = std::find_if(parts.begin(), parts.end(),
                             [&](const FormatPart& part) { return format.starts_with(part.first); });
    if (part == parts.end()) {
      text += format[0];
      format.remove_prefix(1);
    } else {
      text += fmt::format("{:0{}}", part->second, part->first.size());
      format.remove_prefix(part->first.size());
    }
  }
  return text;
}

// Reads a text from its start.
class Reader {
 public:
  explicit Reader(std::string_view text) : left(text) {}

  bool Skip(std::string_view anyOf) {
    if (left.empty() || anyOf.find(left[0]) == anyOf.npos) return false;
    left.remove_prefix(1);
    return true;
  }
  // -1 when there is none.
  int Number(size_t mostDigits) {
    size_t digits = 0;
    int number = 0;
    for (; digits < std::min(mostDigits, left.size()) && left[digits] >= '0' && left[digits] <= '9';
         ++digits) {
      number = number * 10 + (left[digits] - '0');
    }
    left.remove_prefix(digits);
    return digits > 0 ? number : -1;
  }
  bool IsAtEnd() const { return left.empty(); }

 private:
  std::string_view left;
};
}  // namespace

std::string DateTime::ToString(std::string_view format) const {
  Calendar at = Parts();
  return Fill(format, {{"yyyy", at.year},
                       {"MM", at.month},
                       {"dd", at.day},
                       {"HH", at.hour},
                       {"mm", at.minute},
                       {"ss", at.second},
                       {"fff", at.millisecond}});
}

std::string SpanText(double seconds, std::string_view format) {
  int64_t whole = int64_t(std::abs(seconds));
  return Fill(format,
              {{"hh", int(whole / 3600 % 24)}, {"mm", int(whole / 60 % 60)}, {"ss", int(whole % 60)}});
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  bool hasZone = false;
  return Parse(text, hasZone);
}

std::optional<DateTime> DateTime::ParseLocal(std::string_view text) {
  bool hasZone = false;
  auto date = Parse(text, hasZone);
  return date && hasZone ? date->ToLocal() : date;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, bool& hasZone) {
  Reader reader(Trim(text));
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
  double fraction = 0, ahead = 0;
  int first = reader.Number(4);
  if (reader.Skip("/")) {
    month = first;
    day = reader.Number(2);
    year = reader.Skip("/") ? reader.Number(4) : 0;
  } else if (reader.Skip("-")) {
    year = first;
    month = reader.Number(2);
    day = reader.Skip("-") ? reader.Number(2) : 0;
  }
  if (reader.Skip(" T")) {
    hour = reader.Number(2);
    minute = reader.Skip(":") ? reader.Number(2) : -1;
    if (reader.Skip(":")) second = reader.Number(2);
    if (reader.Skip(".")) {
      double unit = 0.1;
      for (int digit = reader.Number(1); digit >= 0; digit = reader.Number(1), unit /= 10)
        fraction += digit * unit;
    }
    reader.Skip(" ");
    bool isMorning = reader.Skip("aA"), isEvening = !isMorning && reader.Skip("pP");
    if (isMorning || isEvening) {
      if (!reader.Skip("mM") || hour < 1 || hour > 12) return std::nullopt;
      hour = hour % 12 + (isEvening ? 12 : 0);
      reader.Skip(" ");
    }
    bool east = reader.Skip("+");
    if (east || reader.Skip("-")) {
      int hours = reader.Number(2);
      int minutes = reader.Skip(":") ? reader.Number(2) : -1;
      if (hours < 0 || minutes < 0) return std::nullopt;
      ahead = (east ? 1 : -1) * (hours * 60 + minutes);
      hasZone = true;
    } else {
      hasZone = reader.Skip("Z");
    }
  }
  auto date = Of(year, month, day, hour, minute, second);
  if (!date || !reader.IsAtEnd()) return std::nullopt;
  return date->AddSeconds(std::floor(fraction * 1000 + 1e-6) / 1000).AddMinutes(-ahead);
}

}  // namespace engine
