#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

// Numbers as texts, the same on every device: the decimal sign is a point.
class Numbers {
 public:
  // Up to 7 significant digits, 15 for a double: "0.5", "1E-05", "1.234568E+07".
  static std::string ToText(float value);
  static std::string ToText(double value);
  // As a table or a text asks for it: "n0" 1,234,567; "D2" and "00" 07; "F2" 4.50; "0.###" 4.5; "X2" 0F.
  static std::string ToText(double value, std::string_view format);

  // "$" for "USD"; empty for a currency that nobody knows.
  static std::string CurrencySymbol(const std::string& isoCode);

  // The whole text, blanks around it allowed, else none.
  static std::optional<int> ParseInt(std::string_view text);
  static std::optional<int64_t> ParseLong(std::string_view text);
  // Group signs (",") are passed over.
  static std::optional<float> ParseFloat(std::string_view text);
  static std::optional<double> ParseDouble(std::string_view text);

  // Halves go to the even neighbour: 58.5 gives 58, 59.5 gives 60.
  static double Round(double value, int decimals = 0);

  // Dotted versions part by part, missing parts as 0: negative when a is older than b.
  static int CompareVersions(std::string_view a, std::string_view b);
};

using FormatValue = std::variant<std::string, int64_t, float, double>;
// Fills "{0}", "{1:D2}" and the like into a text from a table. "{{" is a brace; a place without a value or
// that is misspelt stays as it is written.
std::string FormatWith(std::string_view text, const std::vector<FormatValue>& values);

template <class T>
FormatValue ToFormatValue(const T& value) {
  if constexpr (std::is_floating_point_v<T>) {
    return value;
  } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
    return int64_t(value);
  } else {
    return std::string(value);
  }
}

// FormatText("{0}/{1:n0}", 3, 12000) gives "3/12,000".
template <class... Values>
std::string FormatText(std::string_view text, const Values&... values) {
  return FormatWith(text, {ToFormatValue(values)...});
}

}  // namespace engine
