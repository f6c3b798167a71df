#pragma once

#include "state/Place.h"

namespace vym {

// What the rest of the game knows of a chapter from its first moment on, whatever it is told with.
class BegunChapter {
 public:
  static void KeepBooks(const Place& begun);
};

}  // namespace vym
