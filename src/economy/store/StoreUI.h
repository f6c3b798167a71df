#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "remote/values/Reward.h"

namespace vym {

// The way to the store. It lies above the screen that it was opened from, whose popups hide meanwhile.
class StoreUI {
 public:
  // What leads to the store is hidden until there is one.
  static bool IsThere();
  // At its section for this currency; COINS_MOVES is the exchange of coins.
  static void Open(Reward::Type section, const std::string& source);

  static inline engine::PerLaunch<engine::Event<>> OnStoreOpened, OnStoreClosed;
  static inline engine::PerLaunch<Reward::Type> OpenSection{Reward::Type::NONE};
};

}  // namespace vym
