#pragma once

#include <string>

namespace vym {

// Invites somebody to the game.
class ShareUtility {
 public:
  static void OnShare(const std::string& source);
};

}  // namespace vym
