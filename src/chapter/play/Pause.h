#pragma once

#include "engine/app/PerLaunch.h"

namespace vym {

// Whether the story stands still because something lies over the chapter.
class Pause {
 public:
  static inline engine::PerLaunch<bool> paused{false};
};

}  // namespace vym
