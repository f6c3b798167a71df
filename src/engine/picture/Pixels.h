#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/picture/Geometry.h"

namespace engine {

// A picture in memory: red, green, blue and opacity of each pixel, not premultiplied, row by row from the
// top.
struct Pixels {
  int width = 0, height = 0;
  std::vector<uint8_t> rgba;

  // From the bytes of a PNG or JPG file; throws when they are none.
  static Pixels Decode(const std::string& file);
  // The size that such a file says it has; none when it is neither, or larger than any picture is meant to
  // be.
  static std::optional<Vec2> SizeOf(const std::string& file);
  std::string EncodePng() const;
  Pixels Resized(int width, int height) const;

  uint8_t* At(int x, int y) { return rgba.data() + (size_t(y) * size_t(width) + size_t(x)) * 4; }
  const uint8_t* At(int x, int y) const { return const_cast<Pixels*>(this)->At(x, y); }
};

}  // namespace engine
