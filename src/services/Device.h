#pragma once

#include <string>

namespace services {

// What the operating system says of the device and its user. The settings "deviceLocale" and "deviceMemory"
// override it.
class Device {
 public:
  // "en_US".
  static std::string Locale();
  // In English: "French".
  static std::string Language();
  // In megabytes.
  static int Memory();
  static std::string Model();
  static std::string Name();
  static std::string System();
};

}  // namespace services
