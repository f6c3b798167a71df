#pragma once

#include <map>
#include <string>

#include "engine/PerLaunch.h"

namespace vym {

// The values that the server can set.
class VymRemoteConfigHelper {
 public:
  // The default when the server says nothing.
  static int FetchInt(const std::string& key, int defaultValue) {
    auto found = values->find(key);
    return found == values->end() ? defaultValue : found->second;
  }
  static inline engine::PerLaunch<std::map<std::string, int>> values;
};

}  // namespace vym
