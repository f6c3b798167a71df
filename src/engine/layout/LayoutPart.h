#pragma once

#include "engine/picture/Geometry.h"

namespace engine {

// What a component tells the layout of its node's parent. Negative: it has no opinion. A part whose answer
// has changed says so with Layout::Changed(node).
class LayoutPart {
 public:
  virtual ~LayoutPart() = default;
  // The width it would like, and the height it needs at that width.
  virtual float PreferredWidth() const { return -1; }
  virtual float PreferredHeight(float width) const { return -1; }
  virtual Vec2 MinimumSize() const { return {-1, -1}; }
  // Its opinion counts before that of the node's other parts.
  virtual bool Decides() const { return false; }
  // Groups leave the node out.
  virtual bool IsIgnored() const { return false; }
};

}  // namespace engine
