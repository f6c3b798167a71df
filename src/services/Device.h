#pragma once

#include <string>

namespace services {

// What the operating system says of itself and its user. The setting "deviceLocale" overrides it.
class Device {
 public:
  // "en_US".
  static std::string Locale();
  // In English: "French".
  static std::string Language();
};

}  // namespace services
