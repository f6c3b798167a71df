#pragma once

#include "services/ads/HouseAd.h"

namespace vym {

// What our own ads show: the stories that can be read here, one after the other.
class HouseAds {
 public:
  // Never the story being read, if there is another.
  static services::HouseAd Next(const std::string& placement);
};

}  // namespace vym
