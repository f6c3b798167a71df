#pragma once

#include "engine/Event.h"
#include "engine/PerLaunch.h"

namespace vym {

// How far the start of the game has come.
class VymFirebaseInitialize {
 public:
  static inline engine::PerLaunch<bool> firebaseAvailable{false};  // the backend can be used
  static inline engine::PerLaunch<bool> IsFirebaseInited{false};   // analytics may be called
  // What waited for that.
  static inline engine::PerLaunch<engine::Event<>> OnFirebaseInitedAction;
  static inline engine::PerLaunch<engine::Event<>> OnPreGameInitComplete;
};

}  // namespace vym
