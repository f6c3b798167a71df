#include "engine/text/Numbers.h"

#include <unicode/ucurr.h>
#include <unicode/unistr.h>

#include <charconv>
#include <cmath>

#include "engine/template/FieldText.h"

namespace engine {

template <class T>
static std::string Significant(T value, int digits) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
  if (value == 0) return "0";
  char text[32];
  auto [end, error] = std::to_chars(text, std::end(text), value, std::chars_format::general, digits);
  std::replace(text, end, 'e', 'E');
  return {text, end};
}

std::string Numbers::ToText(float value) { return Significant(value, 7); }
std::string Numbers::ToText(double value) { return Significant(value, 15); }

std::string Numbers::CurrencySymbol(const std::string& isoCode) {
  UErrorCode error = U_ZERO_ERROR;
  int32_t length = 0;
  icu::UnicodeString code = icu::UnicodeString::fromUTF8(isoCode);
  const UChar* name =
      ucurr_getName(code.getTerminatedBuffer(), "en", UCURR_NARROW_SYMBOL_NAME, nullptr, &length, &error);
  std::string symbol;
  if (U_SUCCESS(error)) icu::UnicodeString(name, length).toUTF8String(symbol);
  return symbol == isoCode ? "" : symbol;
}

double Numbers::Round(double value, int decimals) {
  double shift = std::pow(10.0, decimals);
  double shifted = value * shift;
  // Past 2^52 there is nothing behind the point.
  return std::isfinite(shifted) && std::abs(shifted) < 4503599627370496.0 ? std::nearbyint(shifted) / shift
                                                                          : value;
}

// The digits with so many behind the point, and at least so many before it.
static std::string Fixed(double value, int decimals, size_t whole) {
  std::string digits = fmt::format("{:.{}f}", std::abs(value), decimals);
  size_t before = std::min(digits.find('.'), digits.size());
  if (before < whole) digits.insert(0, whole - before, '0');
  bool isZero = digits.find_first_not_of("0.") == digits.npos;
  return value < 0 && !isZero ? "-" + digits : digits;
}

static std::string Grouped(std::string digits) {
  size_t first = digits.starts_with('-') ? 1 : 0;
  size_t at = std::min(digits.find('.'), digits.size());
  while (at > first + 3) digits.insert(at -= 3, 1, ',');
  return digits;
}

// "#,##0.0#": zeros are digits that always stand there.
static std::string Patterned(double value, std::string_view pattern) {
  size_t point = std::min(pattern.find('.'), pattern.size());
  std::string_view before = pattern.substr(0, point);
  std::string_view behind = pattern.substr(std::min(point + 1, pattern.size()));
  size_t always = size_t(std::count(behind.begin(), behind.end(), '0'));
  std::string text = Fixed(value, int(behind.size()), size_t(std::count(before.begin(), before.end(), '0')));
  for (size_t spare = behind.size() - always; spare > 0 && text.ends_with('0'); --spare) text.pop_back();
  if (text.ends_with('.')) text.pop_back();
  return before.find(',') == before.npos ? text : Grouped(text);
}

std::string Numbers::ToText(double value, std::string_view format) {
  if (format.empty() || !std::isfinite(value)) return ToText(value);
  if (format.find_first_not_of("0#,.") == format.npos) return Patterned(value, format);
  auto precision = ParseInt(format.substr(1));
  if (format.size() > 1 && (!precision || *precision < 0 || *precision > 30)) return ToText(value);
  switch (format[0] | 0x20) {
    case 'n': return Grouped(Fixed(value, precision.value_or(2), 1));
    case 'f': return Fixed(value, precision.value_or(2), 1);
    case 'd': return Fixed(std::trunc(value), 0, size_t(precision.value_or(1)));
    case 'x': {
      std::string digits = fmt::format("{:0{}X}", uint32_t(int64_t(value)), precision.value_or(1));
      return digits;
    }
  }
  return ToText(value);
}

template <class T>
static std::optional<T> Parse(std::string_view text) {
  text = Trim(text);
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

template <class T>
static std::optional<T> ParseDecimal(std::string_view text) {
  std::string digits(text);
  std::erase(digits, ',');
  auto value = Parse<T>(digits);
  return value && std::isfinite(*value) ? value : std::nullopt;
}

std::optional<int> Numbers::ParseInt(std::string_view text) { return Parse<int>(text); }
std::optional<int64_t> Numbers::ParseLong(std::string_view text) { return Parse<int64_t>(text); }
std::optional<float> Numbers::ParseFloat(std::string_view text) { return ParseDecimal<float>(text); }
std::optional<double> Numbers::ParseDouble(std::string_view text) { return ParseDecimal<double>(text); }

int Numbers::CompareVersions(std::string_view a, std::string_view b) {
  auto partsOfA = SplitList(a, '.'), partsOfB = SplitList(b, '.');
  for (size_t i = 0; i < std::max(partsOfA.size(), partsOfB.size()); ++i) {
    auto part = [i](const std::vector<std::string>& parts) {
      return i < parts.size() ? ParseLong(parts[i]).value_or(0) : 0;
    };
    if (part(partsOfA) != part(partsOfB)) return part(partsOfA) < part(partsOfB) ? -1 : 1;
  }
  return 0;
}

static std::string Write(const FormatValue& value, std::string_view format) {
  return std::visit(
      [&](const auto& it) -> std::string {
        using T = std::decay_t<decltype(it)>;
        if constexpr (std::is_same_v<T, std::string>) {
          return it;
        } else if constexpr (std::is_same_v<T, int64_t>) {
          return format.empty() ? std::to_string(it) : Numbers::ToText(double(it), format);
        } else {
          return format.empty() ? Numbers::ToText(it) : Numbers::ToText(double(it), format);
        }
      },
      value);
}

std::string FormatWith(std::string_view text, const std::vector<FormatValue>& values) {
  std::string filled;
  while (!text.empty()) {
    size_t brace = std::min(text.find_first_of("{}"), text.size());
    filled += text.substr(0, brace);
    text.remove_prefix(brace);
    if (text.empty()) break;
    size_t end = text.find('}');
    if (text.size() > 1 && text[1] == text[0]) {
      filled += text[0];
      text.remove_prefix(2);
      continue;
    }
    if (text[0] == '{' && end != text.npos) {
      std::string_view place = text.substr(1, end - 1);
      size_t colon = std::min(place.find(':'), place.size());
      auto index = Numbers::ParseInt(place.substr(0, colon));
      if (index && *index >= 0 && size_t(*index) < values.size()) {
        filled += Write(values[size_t(*index)], place.substr(std::min(colon + 1, place.size())));
        text.remove_prefix(end + 1);
        continue;
      }
    }
    filled += text[0];
    text.remove_prefix(1);
  }
  return filled;
}

}  // namespace engine
