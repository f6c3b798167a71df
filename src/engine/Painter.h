#pragma once

#include <memory>
#include <span>

#include "engine/Geometry.h"
#include "engine/Texture.h"

namespace engine {

// A corner of something drawn: its place in the units of the node, where in the texture (0 to 1, from the top
// left), and its tint.
struct Vertex {
  Vec2 at, uv;
  Color color;
};

// What a visual draws itself with. Order, clipping, group alpha and the node's place are already set.
class Painter {
 public:
  // Four corners each, in the order lower left, lower right, upper right, upper left. No texture: plain
  // colour.
  void Quads(const std::shared_ptr<Texture>& texture, std::span<const Vertex> corners);
};

}  // namespace engine
