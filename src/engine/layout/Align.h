#pragma once

#include "engine/picture/Geometry.h"

namespace engine {

enum class Align {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};

// How much of the free room lies to the left and above.
inline Vec2 ShareOf(Align align) { return {float(int(align) % 3) / 2, float(int(align) / 3) / 2}; }

inline Align OtherSide(Align align) { return Align(int(align) / 3 * 3 + 2 - int(align) % 3); }

}  // namespace engine
