#pragma once

namespace vym {

// Introduces the rewards to who has just come home.
class RewardsInfo {
 public:
  // False while there are none.
  static bool Show();
};

}  // namespace vym
