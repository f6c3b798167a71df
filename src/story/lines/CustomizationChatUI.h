#pragma once

#include "engine/app/PerLaunch.h"

namespace vym {

// Asks for the player's name in the middle of a chat.
class CustomizationChatUI {
 public:
  static inline engine::PerLaunch<bool> isEnabled{false};
};

}  // namespace vym
