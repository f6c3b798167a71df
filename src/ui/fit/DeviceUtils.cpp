/*
 * Sorts devices by the shape and diagonal of their screen, and reports whether a network can be
 * reached.
 */
#include "ui/fit/DeviceUtils.h"

#include "services/Network.h"
#include "ui/fit/DeviceSize.h"

namespace vym {

bool DeviceUtils::IsTablet() { return GetAspectRatio() < 2.1f && DeviceSize::Inches() >= 6.9f; }

float DeviceUtils::GetAspectRatio() {
  float ratio = DeviceSize::AspectRatio();
  // Upright 0.5 and sideways 2 both give 2, so turning the device changes nothing.
  return std::max(ratio, 1 / ratio);
}

std::string DeviceUtils::GetNetworkType() {
  return services::Network::Reachable() ? "Wi-Fi or LAN" : "No Internet";
}

}  // namespace vym
