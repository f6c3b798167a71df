#pragma once

#include "engine/Event.h"
#include "engine/PerLaunch.h"

namespace flow {

class Block;

// What the framework tells whoever wants to know.
class FlowSignals {
 public:
  static inline engine::PerLaunch<engine::Event<Block*>> OnBlockStart, OnBlockEnd;
};

}  // namespace flow
