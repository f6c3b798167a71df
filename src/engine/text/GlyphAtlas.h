#pragma once

#include "engine/picture/Geometry.h"
#include "engine/picture/Texture.h"

namespace engine {

class Typeface;

// The pixels of glyphs: each is drawn once for a size, beside others in a texture.
class GlyphAtlas {
 public:
  struct Spot {
    std::shared_ptr<Texture> texture;  // none: there is nothing to see
    Rect uv;                           // from the top left, with the size downwards
    Rect place;                        // in pixels, from the pen
  };
  // At this many pixels an em, moved to the right by so many quarters of a pixel.
  static Spot Find(const Typeface* typeface, uint32_t glyph, float pixels, int quarters);
  static constexpr float LargestSize = 256;
};

}  // namespace engine
