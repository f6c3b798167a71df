#pragma once

#include <string>

namespace vym {

// The ways that a bar along the lower edge would lead. Home shows none: its screens call them.
class BUDManager {
 public:
  // The hub of free rewards; source: where it was asked for.
  static void OnRewards(const std::string& source);
};

}  // namespace vym
