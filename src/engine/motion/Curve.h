#pragma once

#include <vector>

#include "engine/picture/Geometry.h"

namespace engine {

// A number that changes over time as somebody drew it: its keys, each a time and a value, in the order of
// time.
//   "0 0, 0.2 1.15, 0.3 1"
using Curve = std::vector<Vec2>;

// The line through the keys is smooth, never leaves their range, and is level at its ends and where it turns.
float ValueAt(const Curve& curve, float time);

}  // namespace engine
