#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Texture.h"

namespace engine {

// A corner of something drawn: its place in the units of the node, where in the texture (0 to 1, from the top
// left), and its tint.
struct Vertex {
  Vec2 at, uv;
  Color color;
};

// What of the screen is drawn on: a rectangle, perhaps turned or with round corners, or where a picture is
// opaque.
struct Clip {
  Affine place;  // of the rectangle's units on the screen
  Rect rect;
  float radius = 0;  // of the corners, in its units
  std::shared_ptr<Texture> picture;
  Rect pictureUv{{0, 0}, {1, 1}};  // from the top left
};

// What a visual draws itself with. Order, clipping, group alpha and the node's place are already set.
class Painter {
 public:
  // Four corners each, in the order lower left, lower right, upper right, upper left. No texture: plain
  // colour.
  void Quads(const std::shared_ptr<Texture>& texture, std::span<const Vertex> corners);
  // From 0, in colour, to 1, for what is drawn next by this visual.
  void SetGrey(float share) { grey = share; }
  // Pixels of the window in one of the node's units, for what has to be sharp.
  float PixelsPerUnit() const;

  // --- For Drawing
  Painter();
  ~Painter();
  struct Area {  // pixels of the card, from the lower left
    int x = 0, y = 0, width = 0, height = 0;
  };
  // Draws on this area, which shows this part of the world.
  void Begin(const Area& on, const Rect& world);
  void Place(const Affine& next, float nextAlpha) {
    place = next;
    alpha = nextAlpha;
    grey = 0;
  }
  void PushClip(const Clip& clip);
  void PopClips();
  // What can still be seen, as an upright rectangle of the world.
  const Rect& Visible() const { return clips.empty() ? shown : clips.back().bounds; }
  void Flush();

 private:
  struct Corner {  // as the card gets it
    float x, y, u, v, r, g, b, a, grey;
  };
  struct Clipping {
    Clip clip;
    Rect bounds;
    bool isPlain;  // upright without round corners: the card's own scissors do
  };
  void UseClip();

  Rect shown;
  Area area;
  Affine place;
  float alpha = 1, grey = 0;
  std::vector<Clipping> clips;
  std::vector<Corner> corners;
  std::shared_ptr<Texture> texture, white;
  uint32_t plainProgram, clippedProgram, buffer, indices, array;
  size_t indexed = 0;
};

}  // namespace engine
