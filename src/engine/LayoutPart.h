#pragma once

#include "engine/Geometry.h"

namespace engine {

// What a component tells the layout of its node's parent. Negative: it has no opinion.
class LayoutPart {
 public:
  virtual ~LayoutPart() = default;
  // The width it would like, and the height it needs at that width.
  virtual float PreferredWidth() const { return -1; }
  virtual float PreferredHeight(float width) const { return -1; }
  virtual Vec2 MinimumSize() const { return {-1, -1}; }
};

}  // namespace engine
