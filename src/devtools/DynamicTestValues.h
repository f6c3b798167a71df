#pragma once

#include <array>

namespace vym {

// Prices to try things out with, whatever the server says.
struct DynamicTestValues {
  static constexpr int DialogUnlockValue = 70;
  static constexpr std::array DressUnlockValues{50, 100};
  // Options count from 1; the others cost nothing.
  static constexpr int GetDressUnlockValue(int option) {
    return option >= 1 && option <= int(DressUnlockValues.size()) ? DressUnlockValues[size_t(option - 1)] : 0;
  }
};

}  // namespace vym
