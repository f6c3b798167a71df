#pragma once

#include "flow/Hold.h"

namespace vym {

// Whether the story stands still because something lies over the chapter: a reading of who holds it.
class Pause {
  struct Reading {
    operator bool() const { return flow::Hold::IsOn(); }
  };

 public:
  static constexpr Reading paused{};
};

}  // namespace vym
