#pragma once

#include <string>

namespace vym {

// What the device is, in the words of analytics.
class DeviceUtils {
 public:
  static bool IsTablet();
  static float GetAspectRatio();  // the long side by the short one
  static std::string GetDeviceType() { return IsTablet() ? "TAB" : "Phone"; }
  static std::string GetNetworkType();
};

}  // namespace vym
