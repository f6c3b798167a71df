#pragma once

#include <map>
#include <string>

namespace vym {

// What the ad network is told of a player: how far they are, and how good their device is.
class VymIronSourceSegment {
 public:
  static std::map<std::string, std::string> InitSegment();
  // In megabytes, rounded up to a few sizes.
  static int GetSystemMemoryForSegment(int memory);
  // How many stories were begun.
  static int GetLevelPlayed();
};

}  // namespace vym
