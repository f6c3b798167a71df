#pragma once

#include <array>
#include <span>

#include "engine/picture/Painting.h"

namespace engine {

// A corner of something drawn: its place in the units of the node, where in the texture (0 to 1, from the top
// left), and its tint.
struct Vertex {
  Vec2 at, uv;
  Color color;
};

// The corners of an upright picture, as Painter::Quads takes them.
inline std::array<Vertex, 4> Corners(const Rect& at, const Rect& uv, const Color& color) {
  Vec2 low = at.min, high = at.Max(), first = uv.min, last = uv.Max();
  return {{{low, {first.x, last.y}, color},
           {{high.x, low.y}, last, color},
           {high, {last.x, first.y}, color},
           {{low.x, high.y}, first, color}}};
}

// What a visual draws itself with. Order, clipping, group alpha and the node's place are already set.
class Painter {
 public:
  // Four corners each, in the order lower left, lower right, upper right, upper left. No texture: plain
  // colour.
  void Quads(const std::shared_ptr<Texture>& texture, std::span<const Vertex> corners);
  // Whether anything of that place, in the node's units, is on the screen.
  bool Sees(const Rect& rect) const {
    return !place.Around(rect).Intersection(painting->Within(clip)).IsEmpty();
  }
  // From 0, in colour, to 1, for what is drawn next by this visual.
  void SetGrey(float share) { grey = share; }
  // Pixels of the window in one of the node's units, for what has to be sharp.
  float PixelsPerUnit() const;

  // --- For Drawing
  // Paints for a picture with so many pixels in one of the game's screen.
  void Begin(Painting& on, float nextPixels) {
    painting = &on;
    pixels = nextPixels;
  }
  void Place(const Affine& next, float nextAlpha, int nextClip) {
    place = next;
    alpha = nextAlpha;
    clip = nextClip;
    grey = 0;
  }

 private:
  void Soften(std::span<const Vertex> corners);
  void Add(const Vertex& vertex, float opacity);

  Painting* painting = nullptr;
  std::shared_ptr<Texture> white = Texture::Create(1, 1, Texture::Format::Rgba, {255, 255, 255, 255});
  Affine place;
  float pixels = 1, alpha = 1, grey = 0;
  int clip = -1;
};

}  // namespace engine
